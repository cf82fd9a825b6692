/*
 * Builds a bent figure with a chained hat and a staff: hat, crown and tip are nested joints, so a
 * turn of one carries what sits above it. The returned animate rewrites the turns of crown and
 * tip, straightens the grip of the staff after the arm has been posed, and makes eyes and orb glow
 * with speech. A random phase, drawn once for a figure, enters the flopping and the pulse of the
 * orb, so two witches do not move together.
 */
import { CylinderGeometry } from "three";
import {
  addEyes,
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  flareGlow,
  holdUpright,
  joint,
  robeGeometry,
  SIDES,
  wobble,
} from "./costume-kit";

/** Bent, with a long nose, a tall hat whose tip flops, and a staff. */
export const makeWitch: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.2, 1.18, 1.26);
  head.position.z = 0.12;
  const phase = Math.random() * 10;
  const dress = paint("#2A2238", 0, "cloth");
  const shawl = paint(outfit, 0, "cloth");
  const skin = paint("#8FA68A", 0, "skin");
  const hair = paint("#B8B4C4", 0, "fur");
  const felt = paint("#1E1A2C", 0, "cloth");
  const dark = paint("#1C2218");
  const wood = paint("#4A3628", 0, "wood");
  const orb = paint("#9CFF7A", 1.1);

  const cut = [
    [0.38, 0],
    [0.37, 0.1],
    [0.32, 0.5],
    [0.26, 0.9],
    [0.22, 1.16],
    [0.12, 1.28],
  ] as const;
  part(body, robeGeometry(cut, 8, 0.12), dress);
  part(body, ball, dress, { at: [0, 1.12, -0.1], size: [0.24, 0.2, 0.2] });
  // Wider than the dress at the same heights, about 0.29 against 0.24 at 1.02, so that it lies
  // outside it.
  const mantle = [
    [0.33, 0.78],
    [0.32, 0.84],
    [0.29, 1.02],
    [0.24, 1.2],
    [0.13, 1.3],
  ] as const;
  part(body, robeGeometry(mantle, 11, 0.1), shawl);

  part(head, ball, skin, { at: [0, 0.16, 0], size: [0.15, 0.19, 0.16] });
  part(head, cone, skin, { at: [0, 0.14, 0.13], size: [0.035, 0.17, 0.035], turn: [1.95, 0, 0] });
  part(head, cone, skin, { at: [0, 0, 0.08], size: [0.05, 0.1, 0.05], turn: [Math.PI - 0.5, 0, 0] });
  part(head, ball, dark, { at: [0, 0.06, 0.14], size: [0.035, 0.008, 0.01], turn: [0, 0, 0.15] }, false);
  for (const side of SIDES) {
    for (let lock = 0; lock < 4; lock++) {
      part(head, cone, hair, {
        at: [side * (0.14 + 0.025 * lock), 0.2 - 0.06 * lock, -0.04 - 0.015 * lock],
        size: [0.035, 0.32 + 0.05 * (lock % 2), 0.03],
        turn: [0.2, 0, Math.PI + side * (0.25 + 0.12 * lock)],
      });
    }
  }
  const flare = addEyes(ink, head, {
    at: [0.055, 0.2, 0.14],
    size: [0.022, 0.015],
    colour: "#E8FF6A",
    slant: 0.2,
    socket: dark,
    hollow: 2,
  });

  const hat = joint(head, [0, 0.3, -0.02], [0.1, 0, -0.12]);
  part(hat, tube, felt, { at: [0, -0.01, 0], size: [0.4, 0.014, 0.37], turn: [0.06, 0, 0] });
  part(hat, hatSection(0.16, 0.1, 0.28), felt);
  part(hat, hatSection(0.162, 0.15, 0.05), shawl, { at: [0, 0.01, 0] }, false);
  // This turn and the tip's hold until the first animate, but they do shape the height that
  // createFigure measures before that.
  const crown = joint(hat, [0, 0.27, 0], [0, 0, -0.35]);
  part(crown, hatSection(0.1, 0.055, 0.22), felt);
  const tip = joint(crown, [0, 0.21, 0], [0, 0, -0.7]);
  part(tip, cone, felt, { size: [0.055, 0.2, 0.055] });

  for (const arm of arms) {
    part(arm, limb, dress, { size: [0.05, 0.5, 0.05] });
    part(arm, ball, skin, { at: [0, -0.54, 0.01], size: [0.035, 0.04, 0.03] });
    addFingers(ink, arm, skin, [0, -0.56, 0.01], { length: 0.15, thick: 0.01 });
  }
  const grip = joint(arms[1], [0, -0.56, 0.06]);
  const staff = joint(grip, [0, 0, 0], [0.12, 0, 0.04]);
  part(staff, tube, wood, { at: [0, -0.62, 0], size: [0.022, 1.42, 0.022] });
  part(staff, tube, wood, { at: [0.02, 0.74, 0], size: [0.016, 0.14, 0.016], turn: [0, 0, -0.6] });
  part(staff, tube, wood, { at: [-0.02, 0.76, 0], size: [0.014, 0.12, 0.014], turn: [0, 0, 0.7] });
  part(staff, ball, orb, { at: [0, 0.84, 0], size: 0.045 }, false);

  return {
    body,
    head,
    arms,
    hand: 0.6,
    footprint: 0.42,
    hover: 0,
    rest: 0.12,
    animate({ time, speaking, level, fright }) {
      const flop = wobble(time, 1.1 + 5 * speaking, phase, reducedMotion);
      crown.rotation.z = -0.45 + (0.05 + 0.18 * speaking) * flop;
      // Comes on top of the crown's turn. The swing factor grows from 0.1 in silence to 0.65 at
      // full speech and level.
      tip.rotation.z = -0.8 + (0.1 + 0.35 * speaking + 0.2 * level) * flop;
      holdUpright(grip, arms[1]);
      flare(speaking * (0.5 + level) + fright);
      const pulse = reducedMotion ? 0 : 0.15 * Math.sin(2.2 * time + phase);
      // Repeats the glow that the orb was painted with. The pulse goes on in silence, between
      // -0.15 and 0.15, unless motion is reduced.
      flareGlow(orb, 1.1, pulse + speaking * (0.3 + 0.7 * level));
    },
  };
};

/** A tapered piece of a hat that stands on its foot. */
function hatSection(bottom: number, top: number, height: number): CylinderGeometry {
  // Three.js takes the top radius first and centres a cylinder on its origin, so half the height
  // is added to put the foot at 0. The first section reaches 0.28, and the crown's joint at 0.27
  // lets the two overlap.
  return new CylinderGeometry(top, bottom, height, 18).translate(0, height / 2, 0);
}
