/*
 * Shapes a stooping beast from furry balls and cones, with snout and lower jaw on joints of their
 * own so that the mouth can open both ways. The returned animate turns one howl value, made of
 * speech and loudness, into the tilt of the head and the gape of the mouth. It adds to the head's
 * rotation, so it counts on the figure writing that rotation anew earlier in the frame.
 */
import { tint } from "@/renderer/rooms/halloween/ink-kit";
import {
  addEyes,
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  joint,
  robeGeometry,
  SIDES,
} from "./costume-kit";

/** Hunched and furry in torn trousers, and howls as it speaks. */
export const makeWerewolf: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.27, 1.22, 1.3);
  // The figure turns and nods the head but leaves its position alone, so this forward set lasts.
  head.position.z = 0.08;
  const fur = paint("#4A4C64", 0, "fur");
  const pale = paint("#8A8CA6", 0, "fur");
  const dark = paint("#141220");
  const bone = paint("#E6DECA", 0, "bone");

  for (const side of SIDES) {
    part(body, tube, fur, {
      at: [0.12 * side, 0.08, 0],
      size: [0.075, 0.5, 0.075],
      turn: [-0.15, 0, 0.08 * side],
    });
    part(body, ball, fur, { at: [0.13 * side, 0.05, 0.07], size: [0.08, 0.05, 0.13] });
    for (const toe of [-1, 0, 1]) {
      const at = [0.13 * side + 0.035 * toe, 0.04, 0.19] as const;
      part(body, cone, bone, { at, size: [0.012, 0.05, 0.012], turn: [Math.PI / 2, 0, 0] }, false);
    }
    const tuft = {
      at: [0.28 * side, 1.16, -0.04],
      size: [0.07, 0.17, 0.07],
      turn: [0, 0, -0.9 * side],
    } as const;
    part(body, cone, fur, tuft);
  }
  part(body, ball, fur, { at: [0, 0.92, -0.04], size: [0.3, 0.42, 0.26] });
  part(body, ball, fur, { at: [0, 1.14, -0.1], size: [0.3, 0.2, 0.22] });
  part(body, ball, pale, { at: [0, 0.98, 0.12], size: [0.15, 0.26, 0.12] });
  const cut = [
    [0.25, 0.34],
    [0.27, 0.4],
    [0.285, 0.56],
    [0.28, 0.7],
    [0.25, 0.8],
  ] as const;
  part(body, robeGeometry(cut, 7, 0.14), paint(tint(outfit, -0.5), 0, "cloth"), { at: [0, 0, -0.03] });

  part(head, ball, fur, { at: [0, 0.16, -0.02], size: [0.17, 0.16, 0.18] });
  for (const side of SIDES) {
    const ear = {
      at: [0.1 * side, 0.27, -0.05],
      size: [0.06, 0.19, 0.04],
      turn: [-0.2, 0, -0.3 * side],
    } as const;
    part(head, cone, fur, ear);
    const brow = {
      at: [0.06 * side, 0.225, 0.13],
      size: [0.05, 0.014, 0.02],
      turn: [0, 0, -0.45 * side],
    } as const;
    part(head, ball, dark, brow, false);
    part(head, cone, fur, {
      at: [0.16 * side, 0.08, 0.02],
      size: [0.05, 0.12, 0.04],
      turn: [0, 0, 2 * side],
    });
  }
  const snout = joint(head, [0, 0.12, 0.12]);
  part(snout, ball, pale, { at: [0, 0, 0.08], size: [0.08, 0.065, 0.14] });
  part(snout, ball, paint("#151320"), { at: [0, 0.03, 0.21], size: [0.035, 0.024, 0.025] });
  const jaw = joint(head, [0, 0.07, 0.1]);
  part(jaw, ball, pale, { at: [0, -0.02, 0.07], size: [0.06, 0.03, 0.12] });
  part(jaw, ball, dark, { at: [0, 0.008, 0.07], size: [0.045, 0.012, 0.1] }, false);
  for (const side of SIDES) {
    const upper = {
      at: [0.04 * side, -0.045, 0.16],
      size: [0.01, 0.035, 0.01],
      turn: [Math.PI, 0, 0],
    } as const;
    // Upper fangs point down from the snout and lower ones up from the jaw, so they move apart
    // with the mouth.
    part(snout, cone, bone, upper, false);
    part(jaw, cone, bone, { at: [0.035 * side, 0, 0.12], size: [0.009, 0.03, 0.009] }, false);
  }
  const flare = addEyes(ink, head, {
    at: [0.062, 0.2, 0.14],
    size: [0.022, 0.012],
    colour: "#FFC93A",
    glow: 1.3,
    slant: -0.35,
    socket: dark,
    hollow: 1.8,
  });
  for (const arm of arms) {
    part(arm, limb, fur, { size: [0.075, 0.62, 0.075] });
    part(arm, ball, fur, { at: [0, -0.66, 0.01], size: [0.075, 0.07, 0.06] });
    addFingers(ink, arm, bone, [0, -0.7, 0.01], { length: 0.14, spread: 0.7 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.76,
    footprint: 0.5,
    hover: 0,
    rest: 0.28,
    reach: -0.25,
    animate({ time, speaking, level, fright }) {
      // Even a quiet voice gives 0.4 of a howl. At level 0.5 and full speech it is 0.7, which tips
      // the head by 0.28, opens the jaw by 0.385 and lifts the snout by 0.084.
      const howl = speaking * (0.4 + 0.6 * level);
      // Subtracts from what look has just assigned; on a rotation carried over from the last frame
      // the head would roll further back without end.
      head.rotation.x -= 0.4 * howl;
      // The slow idle movement is dropped under reduced motion, while the opening that follows the
      // voice stays.
      jaw.rotation.x = 0.55 * howl + (reducedMotion ? 0 : 0.04 * Math.sin(1.3 * time));
      snout.rotation.x = -0.12 * howl;
      flare(speaking * (0.5 + level) + fright);
    },
  };
};
