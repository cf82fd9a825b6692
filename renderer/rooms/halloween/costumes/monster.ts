/*
 * Builds the monster from rigid meshes and returns its groups with a closure that changes light
 * alone: the opacity of the sparks and the glow of the eyes. Each side of the neck gets a spark
 * material of its own, collected while the bolts are built, and each step writes the same opacity
 * to both. No joint is turned here after building, so the pose is left to whoever holds the
 * returned groups.
 */
import { AdditiveBlending, Color, MeshBasicMaterial } from "three";
import {
  addEyes,
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  joint,
  robeGeometry,
  SIDES,
} from "./costume-kit";

/** Stitched together under a flat head, with bolts in its neck that spark as it speaks. */
export const makeMonster: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.3, 1.46, 1.54);
  const skin = paint("#8AA28A", 0, "skin");
  const suit = paint("#262A36", 0, "cloth");
  const hair = paint("#121018", 0, "fur");
  const metal = paint("#A8ACB8");
  const socket = paint("#141A16");
  const scar = paint("#1E2A1E");

  for (const side of SIDES) {
    part(body, tube, suit, { at: [0.12 * side, 0.05, 0], size: [0.085, 0.6, 0.085] });
    part(body, ball, hair, { at: [0.13 * side, 0.06, 0.05], size: [0.11, 0.07, 0.16] });
  }
  // The third height, 0.9, ends the part that robeGeometry pulls into points. They reach no lower
  // than 0.5 - 0.08 = 0.42, so the jacket keeps a nearly even hem.
  const cut = [
    [0.34, 0.5],
    [0.34, 0.58],
    [0.32, 0.9],
    [0.32, 1.3],
    [0.28, 1.46],
    [0.14, 1.54],
  ] as const;
  part(body, robeGeometry(cut, 6, 0.08), suit);
  // In the open jacket.
  part(body, cone, paint(outfit, 0, "cloth"), {
    at: [0, 1.48, 0.27],
    size: [0.17, 0.62, 0.07],
    turn: [Math.PI - 0.07, 0, 0],
  });
  for (let button = 0; button < 3; button++) {
    const at = [0, 1.36 - 0.12 * button, 0.345 - 0.005 * button] as const;
    part(body, ball, metal, { at, size: 0.018 }, false);
  }

  part(head, tube, skin, { at: [0, 0.02, 0], size: [0.16, 0.36, 0.15] });
  part(head, tube, hair, { at: [0, 0.34, -0.01], size: [0.17, 0.1, 0.16] });
  for (let fringe = -2.5; fringe < 3; fringe++) {
    part(head, cone, hair, {
      at: [0.05 * fringe, 0.36, 0.13],
      size: [0.035, 0.09, 0.025],
      turn: [Math.PI - 0.25, 0, 0.08 * fringe],
    });
  }
  part(head, ball, skin, { at: [0, 0.25, 0.12], size: [0.16, 0.035, 0.05] });
  // Five stitches from -0.08 to 0.08 cross the long scar that is added after them, and sit 0.001
  // in front of it.
  for (let stitch = 0; stitch < 5; stitch++) {
    const at = [-0.08 + 0.04 * stitch, 0.3, 0.152] as const;
    part(head, ball, scar, { at, size: [0.004, 0.02, 0.005], turn: [0, 0, 0.15] }, false);
  }
  part(head, ball, scar, { at: [0, 0.3, 0.151], size: [0.1, 0.003, 0.004] }, false);
  part(head, ball, scar, { at: [0.1, 0.13, 0.13], size: [0.003, 0.05, 0.004], turn: [0, 0.5, 0.2] }, false);
  part(head, ball, socket, { at: [0, 0.1, 0.152], size: [0.05, 0.005, 0.005] }, false);
  const flare = addEyes(ink, head, {
    at: [0.06, 0.21, 0.15],
    size: [0.02, 0.012],
    colour: "#E2FF9E",
    glow: 1,
    socket,
    hollow: 2,
  });

  const sparks = SIDES.map((side) => {
    part(head, tube, metal, {
      at: [0.14 * side, 0.06, 0],
      size: [0.022, 0.1, 0.022],
      turn: [0, 0, (-side * Math.PI) / 2],
    });
    // Additive light at opacity 0 adds nothing, so the sparks stay unseen until animate raises it.
    // Without depth writing the crossing rays can't hide one another, and the doubled colour keeps
    // them bright at part opacity.
    const spark = new MeshBasicMaterial({
      color: new Color("#B8F6FF").multiplyScalar(2),
      transparent: true,
      blending: AdditiveBlending,
      depthWrite: false,
      opacity: 0,
    });
    // Just past the outer end of the bolt, which runs from 0.14 to 0.24.
    const crackle = joint(head, [0.25 * side, 0.06, 0]);
    for (const ray of [0, 1.1, 2.2]) {
      const turn = [ray, 0, side * (0.6 + 0.3 * ray)] as const;
      part(crackle, cone, spark, { size: [0.01, 0.12, 0.01], turn }, false).userData.moves = true;
    }
    return spark;
  });
  for (const arm of arms) {
    part(arm, limb, suit, { size: [0.075, 0.56, 0.075] });
    part(arm, tube, skin, { at: [0, -0.72, 0], size: [0.045, 0.18, 0.045] });
    part(arm, ball, skin, { at: [0, -0.74, 0.01], size: [0.06, 0.055, 0.045] });
    addFingers(ink, arm, skin, [0, -0.77, 0.01], { length: 0.15, thick: 0.017 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.82,
    footprint: 0.5,
    hover: 0,
    rest: 0.14,
    animate({ time, speaking, level, fright }) {
      // Two sines multiplied and cut off at 0 give uneven bursts with dark gaps. Reduced motion
      // takes a steady 0.6 instead.
      const flicker = reducedMotion ? 0.6 : Math.max(0, Math.sin(31 * time) * Math.sin(7.3 * time));
      // At full level a flicker of 0.6 gives 0.6 * 2 = 1.2, held to 1. The factor of speaking
      // stays outside that limit, so silence puts the sparks out.
      for (const spark of sparks) spark.opacity = speaking * Math.min(1, flicker * (0.4 + 1.6 * level));
      flare(speaking * (0.5 + level) + fright);
    },
  };
};
