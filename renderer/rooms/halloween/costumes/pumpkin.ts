/*
 * Builds the pumpkin-headed figure and returns its groups with a closure for flame and stem. Rind
 * and carved face are separate geometries laid at the same place, so the glowing face sits on the
 * skin of the ball. The voice drives the brightness of the face and how fast and far the stem
 * swings. Reduced motion stops flicker and swing, but the glow still follows the voice.
 */
import { CylinderGeometry, TorusGeometry } from "three";
import {
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  flareGlow,
  joint,
  robeGeometry,
  SIDES,
  wobble,
} from "./costume-kit";
import { carvedFaceGeometry, PUMPKIN_HEAD, pumpkinGeometry } from "./pumpkin-shapes";

const SQUASH = 0.82;

/** A carved pumpkin for a head, with a candle in it that blazes with the voice. */
export const makePumpkin: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.2, 1.34, 1.42);
  const phase = Math.random() * 10;
  const robe = paint("#2C3628", 0, "cloth");
  const green = paint("#4F6A34", 0, "wood");
  const twig = paint("#3E2E24", 0, "wood");
  const scarf = paint(outfit, 0, "cloth");
  const candle = paint("#FFB447", 1.3);

  for (const side of SIDES) {
    part(body, tube, twig, { at: [0.08 * side, 0, 0], size: [0.03, 0.5, 0.03] });
    part(body, ball, paint("#1E1A1E"), { at: [0.09 * side, 0.03, 0.04], size: [0.06, 0.035, 0.1] });
  }
  const cut = [
    [0.33, 0.36],
    [0.32, 0.44],
    [0.26, 0.8],
    [0.2, 1.16],
    [0.19, 1.34],
    [0.1, 1.42],
  ] as const;
  part(body, robeGeometry(cut, 7, 0.16), robe);
  part(body, ring, scarf, { at: [0, 1.38, 0], size: [0.12, 0.12, 0.2], turn: [Math.PI / 2, 0, 0] });
  part(body, cone, scarf, {
    at: [-0.08, 1.36, 0.19],
    size: [0.055, 0.4, 0.015],
    turn: [Math.PI - 0.15, 0, -0.2],
  });

  const { width, height, depth } = PUMPKIN_HEAD;
  const at = [0, height, 0] as const;
  const rind = paint("#E07A2C", 0, "rind");
  // Dividing by SQUASH undoes the flattening inside the geometry: 0.29 / 0.82 * 0.82 = 0.29, the
  // height that the face was bent to.
  part(head, pumpkinGeometry(9, SQUASH), rind, { at, size: [width, height / SQUASH, depth] });
  part(head, carvedFaceGeometry(), candle, { at }, false);
  const stem = joint(head, [0.02, 0.54, -0.02]);
  // A cylinder is centred on its origin. Raising it by half its 0.15 puts its foot at the joint,
  // so the stem swings from there.
  const stalk = new CylinderGeometry(0.035, 0.055, 0.15, 8).translate(0, 0.075, 0);
  part(stem, stalk, green, { turn: [0, 0, -0.25] });
  const tendril = new TorusGeometry(0.05, 0.012, 6, 16, 1.4 * Math.PI);
  part(stem, tendril, green, { at: [0.08, 0.12, 0], turn: [0, 0, 0.6] });

  for (const arm of arms) {
    part(arm, limb, robe, { size: [0.05, 0.56, 0.05] });
    part(arm, cone, robe, { at: [0, -0.54, 0], size: [0.07, 0.1, 0.07], turn: [Math.PI, 0, 0] });
    addFingers(ink, arm, twig, [0, -0.6, 0], { count: 3, length: 0.2, thick: 0.012, spread: 0.7 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.68,
    footprint: 0.44,
    hover: 0,
    rest: 0.16,
    animate({ time, speaking, level, fright }) {
      const flicker = 0.12 * wobble(time, 7, phase, reducedMotion);
      // The base has to match the 1.3 that the candle was painted with. Flicker alone moves the
      // glow between about 1.08 and 1.52.
      flareGlow(candle, 1.3, flicker + speaking * (0.4 + 1.1 * level) + 0.5 * fright);
      stem.rotation.z = (0.06 + 0.25 * speaking) * wobble(time, 2 + 7 * speaking, phase, reducedMotion);
    },
  };
};
