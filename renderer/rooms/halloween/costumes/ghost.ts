/*
 * Builds the ghost once from meshes and hands back its groups with a closure that moves them at
 * each step. The sheet and the face sit in joints of their own, so they can stretch while scarf,
 * hood and eyes keep their shape. Reduced motion stills breath, billow and sway, but eyes and face
 * still answer the voice.
 */
import {
  addEyes,
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  joint,
  robeGeometry,
  wobble,
} from "./costume-kit";

/** A floating sheet with a dark face under its hood, which gapes as it speaks. */
export const makeGhost: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring, rim } = pieces;
  const { body, head, arms } = costumeSkeleton(0.2, 1.3, 1.42);
  const phase = Math.random() * 10;
  const hood = paint("#A9B8E0", 0.07, "cloth");
  const spirit = paint("#A9B8E0", 0.12, "spirit");
  const hands = paint("#C6CEEA", 0.12, "skin");
  const scarf = paint(outfit, 0, "cloth");

  const sheet = joint(body, [0, 0, 0]);
  // Runs from the hem up, as robeGeometry needs. The third height ends the ragged part, here 0.4
  // above the hem. At a depth of 0.3 a point can reach down to 0.02 - 0.3 = -0.28, which the hover
  // of 0.32 keeps off the ground.
  const cut = [
    [0.44, 0.02],
    [0.43, 0.14],
    [0.37, 0.42],
    [0.29, 0.78],
    [0.23, 1.08],
    [0.2, 1.32],
    [0.13, 1.44],
  ] as const;
  part(sheet, robeGeometry(cut, 9, 0.3), spirit, {}, false);
  part(body, ring, scarf, { at: [0, 1.4, 0], size: [0.13, 0.13, 0.22], turn: [Math.PI / 2, 0, 0] });
  const scarfEnd = {
    at: [0.06, 1.38, 0.19],
    size: [0.045, 0.26, 0.015],
    turn: [Math.PI - 0.25, 0, 0.35],
  } as const;
  part(body, cone, scarf, scarfEnd);

  part(head, ball, hood, { at: [0, 0.22, -0.03], size: [0.2, 0.27, 0.18] });
  part(head, cone, hood, { at: [0, 0.4, -0.1], size: [0.1, 0.26, 0.09], turn: [-1.1, 0, 0] });
  part(head, rim, hood, { at: [0, 0.2, 0.135], size: [0.12, 0.16, 0.9], turn: [-0.15, 0, 0] });
  const face = joint(head, [0, 0.2, 0.13]);
  part(face, ball, paint("#0B0D24"), { size: [0.115, 0.155, 0.05] }, false);
  const flare = addEyes(ink, head, {
    at: [0.045, 0.24, 0.17],
    size: [0.013, 0.02],
    colour: "#AEEBFF",
    slant: -0.3,
  });
  for (const arm of arms) {
    part(arm, limb, hood, { size: [0.065, 0.46, 0.065] });
    part(arm, cone, hood, { at: [0, -0.56, 0], size: [0.1, 0.24, 0.09] });
    addFingers(ink, arm, hands, [0, -0.56, 0.01], { thick: 0.011, spread: 0.6 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.66,
    footprint: 0.5,
    hover: 0.32,
    rise: 0.16,
    rest: 0.32,
    reach: -0.25,
    animate({ time, speaking, level, fright }) {
      const moves = reducedMotion ? 0 : 1;
      const breath = moves * 0.03 * Math.sin(1.3 * time + phase);
      // Peaks at 0.19 when speaking and level are both 1. With a full breath the sheet is then
      // 1.22 times as wide and 0.943 times as high.
      const billow = moves * speaking * (0.07 + 0.12 * level) * (0.5 + 0.5 * Math.sin(6 * time + phase));
      const wide = 1 + breath + billow;
      sheet.scale.set(wide, 1 - 0.3 * billow, wide);
      sheet.rotation.y = 0.14 * wobble(time, 0.7, phase, reducedMotion);
      sheet.rotation.z = 0.04 * wobble(time, 0.5, phase + 2, reducedMotion);
      flare(speaking * (0.4 + level) + 0.8 * fright);
      face.scale.set(1 - 0.1 * speaking * level, 1 + speaking * (0.1 + 0.35 * level), 1);
    },
  };
};
