/*
 * Builds a cat out of simple parts on the shared skeleton and returns it with its measures and an
 * animate function. The maker runs once and keeps hold of what moves, namely tails, ears, mouth
 * and eyes. animate sets rotations and scales outright from time and voice instead of adding to
 * them, so nothing drifts from frame to frame. The outfit colours only the ring at the neck.
 */
import type { Group } from "three";
import { addEyes, addFingers, type CostumeMaker, costumeSkeleton, joint, SIDES, wobble } from "./costume-kit";

const TAIL_JOINTS = 7;

/** Black, on two legs, with two tails that wave faster as it speaks. */
export const makeCat: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.17, 1.28, 1.42);
  const phase = Math.random() * 10;
  const fur = paint("#1A1826", 0, "fur");
  const black = paint("#0A0912");
  const pink = paint("#B87A92");
  const white = paint("#EDE8F2");

  for (const side of SIDES) {
    part(body, tube, fur, { at: [0.09 * side, 0.3, -0.04], size: [0.055, 0.42, 0.06], turn: [0.25, 0, 0] });
    part(body, tube, fur, { at: [0.09 * side, 0.02, 0.05], size: [0.04, 0.32, 0.045], turn: [-0.3, 0, 0] });
    part(body, ball, fur, { at: [0.09 * side, 0.03, 0.09], size: [0.05, 0.03, 0.08] });
  }
  part(body, ball, fur, { at: [0, 0.92, 0], size: [0.18, 0.4, 0.15] });
  part(body, ball, paint("#3A3650", 0, "fur"), { at: [0, 1, 0.1], size: [0.08, 0.24, 0.07] });
  part(body, ball, fur, { at: [0, 1.22, 0], size: [0.2, 0.11, 0.11] });
  part(body, tube, fur, { at: [0, 1.2, 0], size: [0.07, 0.24, 0.07] });
  part(body, ring, paint(outfit), { at: [0, 1.36, 0], size: [0.08, 0.08, 0.2], turn: [Math.PI / 2, 0, 0] });
  const tails = SIDES.map((side) => {
    const links: Group[] = [];
    for (let index = 0; index < TAIL_JOINTS; index++) {
      const before = links.at(-1);
      // Each link is a child of the one before, so turns add up along the tail. They sit 0.14
      // apart but are 0.15 long, which closes the gaps.
      const link = before ? joint(before, [0, 0.14, 0]) : joint(body, [0.05 * side, 0.6, -0.12]);
      // Tapers from 0.03 to 0.012 over seven links; an eleventh would have no thickness left.
      const thick = 0.03 - 0.003 * index;
      part(link, tube, fur, { size: [thick, 0.15, thick] });
      links.push(link);
    }
    return { links, side };
  });

  part(head, ball, fur, { at: [0, 0.16, 0], size: [0.16, 0.14, 0.14] });
  part(head, ball, fur, { at: [0, 0.11, 0.08], size: [0.08, 0.06, 0.08] });
  const ears = SIDES.map((side) => {
    const ear = joint(head, [0.09 * side, 0.24, -0.02], [0, 0, -0.25 * side]);
    part(ear, cone, fur, { size: [0.07, 0.2, 0.04] });
    part(ear, cone, pink, { at: [0, 0.02, 0.025], size: [0.035, 0.12, 0.01] }, false);
    part(ear, cone, fur, { at: [0, 0.19, 0], size: [0.012, 0.06, 0.012] });
    return ear;
  }) as [Group, Group];
  for (const side of SIDES) {
    part(head, ball, black, { at: [0.065 * side, 0.18, 0.135], size: [0.006, 0.024, 0.006] }, false);
  }
  const flare = addEyes(ink, head, {
    at: [0.065, 0.18, 0.12],
    size: [0.036, 0.026],
    colour: "#C8FF5A",
    glow: 1.2,
    slant: 0.25,
  });
  // The teeth belong to this joint, so they stretch along when animate opens the mouth.
  const mouth = joint(head, [0, 0.085, 0.145]);
  part(mouth, ball, black, { size: [0.06, 0.012, 0.01] }, false);
  for (const side of SIDES) {
    part(
      mouth,
      cone,
      white,
      { at: [0.025 * side, -0.002, 0.004], size: [0.007, 0.018, 0.005], turn: [Math.PI, 0, 0] },
      false,
    );
  }
  for (const arm of arms) {
    part(arm, limb, fur, { size: [0.04, 0.56, 0.04] });
    part(arm, ball, fur, { at: [0, -0.58, 0.01], size: [0.04, 0.04, 0.035] });
    addFingers(ink, arm, white, [0, -0.61, 0.02], { length: 0.06, thick: 0.007 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.62,
    footprint: 0.36,
    hover: 0,
    rest: 0.2,
    animate({ time, speaking, level, fright }) {
      // From 0.15 in silence to 0.67 when speaking and level are both 1.
      const swing = 0.15 + 0.32 * speaking + 0.2 * level;
      const pace = 1.1 + 6 * speaking;
      for (const { links, side } of tails) {
        for (const [index, link] of links.entries()) {
          // Each link lags 0.6 behind the one before, so the wave runs to the tip, and side keeps
          // the two tails out of step.
          const wave = reducedMotion ? 0 : Math.sin(pace * time - 0.6 * index + phase + side);
          // The first link leans outwards by 1.15, and the six others turn back by 0.24 each, 1.44
          // in all, which curls the tail up again.
          link.rotation.z = (index === 0 ? -1.15 : 0.24) * side + swing * wave;
          link.rotation.x = index === 0 ? -0.75 : -0.1;
        }
      }
      // Stays 0 until the sine passes 0.94, so one ear twitches briefly, by 0.42 at most, about
      // every 7.9 seconds.
      const twitch = reducedMotion ? 0 : Math.max(0, Math.sin(0.8 * time + phase) - 0.94) * 7;
      const droop = 0.25 - 0.12 * speaking;
      ears[0].rotation.z = droop + 0.3 * twitch;
      ears[1].rotation.z = -droop;
      for (const [index, ear] of ears.entries()) {
        ear.rotation.x = 0.1 * wobble(time, 0.5, phase + index, reducedMotion);
      }
      // Both factors are needed: sound without speaking leaves the mouth shut.
      mouth.scale.set(1 + 0.4 * speaking * level, 1 + 1.6 * speaking * level, 1);
      // Fright is added on its own, so it reaches the eyes of somebody silent too.
      flare(speaking * (0.5 + level) + fright);
    },
  };
};
