/*
 * Builds the scarecrow and its crow, and returns the groups with a closure that drives both. The
 * crow comes from addCrow and hangs on the hat, so it follows each tilt of hat and head; what
 * moves it comes back as a function that animate calls last. The context is kept whole because
 * addCrow needs the ink kit and the motion setting too. Reduced motion stills the crow, but not
 * the glow of the eyes or the lean of the head.
 */
import type { Group } from "three";
import { tint } from "@/renderer/rooms/halloween/ink-kit";
import {
  addEyes,
  type CostumeContext,
  type CostumeMaker,
  costumeSkeleton,
  joint,
  robeGeometry,
  SIDES,
  wobble,
} from "./costume-kit";

/** A sack head and a coat full of straw on a pole, with a crow on the hat. */
export const makeScarecrow: CostumeMaker = (context, outfit) => {
  const { ink } = context;
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.18, 1.32, 1.42);
  const sack = paint("#8C7656", 0, "cloth");
  const straw = paint("#D6B65E", 0, "fur");
  const coat = paint(tint(outfit, -0.45), 0, "cloth");
  const felt = paint("#5E4630", 0, "cloth");
  const pole = paint("#4A3828", 0, "wood");
  const stitch = paint("#2A1E16");

  part(body, tube, pole, { size: [0.035, 1.4, 0.035] });
  // Turned on its side, it runs from -0.7 to 0.7 at shoulder height, a bar for the outstretched
  // arms to lie along.
  part(body, tube, pole, { at: [-0.7, 1.32, -0.03], size: [0.025, 1.4, 0.025], turn: [0, 0, -Math.PI / 2] });
  // The stake is stuck in a heap of earth and straw.
  part(body, ball, felt, { at: [0, -0.01, 0], size: [0.15, 0.08, 0.13] });
  for (let stalk = 0; stalk < 7; stalk++) {
    // Runs from -1 to 1, so the middle stalk stands farthest forward, at 0.1, and the outer ones
    // at 0.06. Odd stalks are 0.04 longer.
    const aside = (stalk - 3) / 3;
    part(body, cone, straw, {
      at: [0.09 * aside, 0.02, 0.1 - 0.04 * aside ** 2],
      size: [0.022, 0.12 + 0.04 * (stalk % 2), 0.014],
      turn: [0.35, 0, -0.9 * aside],
    });
  }
  const cut = [
    [0.3, 0.5],
    [0.29, 0.58],
    [0.24, 0.9],
    [0.2, 1.2],
    [0.19, 1.34],
    [0.1, 1.42],
  ] as const;
  part(body, robeGeometry(cut, 8, 0.16), coat);
  const patch = { at: [-0.1, 0.92, 0.2], size: [0.06, 0.07, 0.015], turn: [0, -0.4, 0.3] } as const;
  part(body, ball, paint("#6A5A48", 0, "cloth"), patch);
  for (let tuft = 0; tuft < 7; tuft++) {
    // Spreads the tufts from -1.3 to 1.3 around the front. They start at hem height and inside its
    // radius of 0.3, so they poke out from under the coat.
    const angle = (1.3 * (tuft - 3)) / 3;
    part(body, cone, straw, {
      at: [0.26 * Math.sin(angle), 0.5, 0.22 * Math.cos(angle)],
      size: [0.03, 0.18, 0.03],
      turn: [Math.PI - 0.3 * Math.cos(angle), 0, 0.5 * Math.sin(angle)],
    });
  }
  part(body, ring, stitch, { at: [0, 1.42, 0], size: [0.1, 0.1, 0.2], turn: [Math.PI / 2, 0, 0] });

  part(head, ball, sack, { at: [0, 0.2, 0], size: [0.19, 0.22, 0.18] });
  part(head, cone, sack, { at: [0, 0.02, 0], size: [0.12, 0.08, 0.12], turn: [Math.PI, 0, 0] });
  for (let cross = 0; cross < 7; cross++) {
    const x = 0.028 * (cross - 3);
    // A shallow curve, lowest in the middle, makes a crooked grin: the ends lie near 0.117, the
    // middle cross at 0.098 + 0.008 = 0.106.
    const y = 0.12 - 0.022 * (1 - (x / 0.09) ** 2) + 0.008 * (cross % 2);
    part(head, ball, stitch, { at: [x, y, 0.17], size: [0.018, 0.004, 0.006] }, false);
    part(head, ball, stitch, { at: [x, y, 0.172], size: [0.004, 0.02, 0.006], turn: [0, 0, 0.4] }, false);
  }
  for (let wisp = 0; wisp < 5; wisp++) {
    part(head, cone, straw, {
      at: [0.07 * (wisp - 2), 0.34, 0.1],
      size: [0.02, 0.1, 0.015],
      turn: [Math.PI - 0.3, 0, 0.35 * (wisp - 2)],
    });
  }
  const flare = addEyes(ink, head, {
    at: [0.07, 0.25, 0.165],
    size: [0.014, 0.014],
    colour: "#FF8A3A",
    glow: 1.2,
    slant: 0.3,
    socket: paint("#130E0C"),
    hollow: 3.6,
  });

  const hat = joint(head, [0, 0.36, -0.01], [0.12, 0, -0.14]);
  part(hat, cone, felt, { at: [0, -0.04, 0], size: [0.36, 0.08, 0.34] });
  part(hat, ball, felt, { at: [0, 0.06, 0], size: [0.16, 0.13, 0.15] });
  part(hat, ring, stitch, { at: [0, 0.03, 0], size: [0.155, 0.155, 0.2], turn: [Math.PI / 2, 0, 0] });
  for (const arm of arms) {
    part(arm, limb, coat, { size: [0.055, 0.5, 0.055] });
    for (const fan of [-0.5, 0, 0.5]) {
      part(arm, cone, straw, { at: [0, -0.48, 0], size: [0.02, 0.18, 0.02], turn: [Math.PI, 0, fan] });
    }
  }
  const stirCrow = addCrow(context, hat);

  return {
    body,
    head,
    arms,
    hand: 0.56,
    footprint: 0.34,
    hover: 0,
    rest: 1.4,
    // Runs after the shared motion and adds the lean to the head's turn instead of setting it.
    // That motion has to set the turn afresh at each step, or the lean would pile up.
    animate({ time, speaking, level, fright }) {
      flare(speaking * (0.6 + 1.2 * level) + fright);
      // The sack hangs to one side.
      head.rotation.z += 0.22 + 0.2 * speaking;
      stirCrow(time, speaking, level);
    },
  };
};

/** Pecks now and then, and flaps while the scarecrow speaks. */
function addCrow({ ink, reducedMotion }: CostumeContext, hat: Group) {
  const { pieces, paint, part } = ink;
  const { ball, cone } = pieces;
  const phase = Math.random() * 10;
  const feathers = paint("#141220", 0, "fur");
  const crow = joint(hat, [-0.26, 0, 0.08], [0, 0.5, 0]);
  part(crow, ball, feathers, { at: [0, 0.06, 0], size: [0.055, 0.065, 0.09] });
  part(crow, cone, feathers, { at: [0, 0.05, -0.07], size: [0.035, 0.1, 0.015], turn: [-1.9, 0, 0] });
  const head = joint(crow, [0, 0.13, 0.04]);
  part(head, ball, feathers, { size: 0.045 });
  const beak = { at: [0, -0.01, 0.035], size: [0.018, 0.065, 0.018], turn: [Math.PI / 2, 0, 0] } as const;
  part(head, cone, paint("#C99A3A"), beak);
  // Nothing keeps the returned flare, so these eyes stay at a glow of 0.9.
  addEyes(ink, head, { at: [0.025, 0.012, 0.03], size: [0.007, 0.007], colour: "#FFE07A", glow: 0.9 });
  const wings = SIDES.map((side) => {
    const wing = joint(crow, [0.05 * side, 0.08, 0]);
    part(wing, ball, feathers, { at: [0.015 * side, -0.015, -0.015], size: [0.02, 0.055, 0.075] });
    return { wing, side };
  });

  return (time: number, speaking: number, level: number) => {
    const moves = reducedMotion ? 0 : 1;
    head.rotation.y = 0.8 * wobble(time, 0.6, phase, reducedMotion);
    // Only the tip of the sine, above 0.92, gets through, which is about an eighth of each cycle.
    // The deepest peck is 0.08 * 6 = 0.48.
    head.rotation.x = moves * Math.max(0, Math.sin(0.9 * time + phase) - 0.92) * 6;
    // Stays between 0 and 1. The absolute value makes each beat lift the wings from rest, up to
    // 0.1 + 1.1 = 1.2, and the body rises with them by at most 0.035.
    const flap = moves * speaking * (0.6 + 0.4 * level) * Math.abs(Math.sin(18 * time));
    for (const { wing, side } of wings) wing.rotation.z = side * (0.1 + 1.1 * flap);
    crow.position.y = 0.035 * flap;
  };
}
