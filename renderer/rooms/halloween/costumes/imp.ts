/*
 * Builds the devil from nested joints and returns the groups with a closure that poses them. Wings
 * and tail turn at joints on the body, the mouth stretches at one on the head, and the eyes change
 * only in glow. Each pose is set outright from the values of the frame, so no step depends on the
 * one before. Reduced motion holds the wing beat at its midpoint and the tail still, while mouth
 * and eyes go on answering the voice.
 */
import { type BufferGeometry, ExtrudeGeometry, Shape } from "three";
import { tint } from "@/renderer/rooms/halloween/ink-kit";
import { addEyes, addFingers, type CostumeMaker, costumeSkeleton, joint, SIDES } from "./costume-kit";

const SKIN = "#7E2A3C";
const WING_SIZE = 0.62;
/**
 * In the units of the wing outline, before WING_SIZE. These repeat three corners of
 * impWingGeometry, so a corner moved there must move here too, or its rib misses it.
 */
const WING_TIPS = [
  [0.95, 0.55],
  [1, 0.1],
  [0.75, -0.35],
] as const;

/** A small red devil that floats on bat wings. */
export const makeImp: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring } = pieces;
  const { body, head, arms } = costumeSkeleton(0.15, 1.12, 1.22);
  const skin = paint(SKIN, 0, "skin");
  const rib = paint("#241829");
  const membrane = paint("#4A2840", 0, "skin");
  const horn = paint("#D8CBB0", 0, "bone");
  const dark = paint("#14080E");
  const teeth = paint("#F0E6DA");

  for (const side of SIDES) {
    part(body, limb, skin, { at: [0.07 * side, 0.72, 0], size: [0.03, 0.5, 0.03] });
    part(body, cone, skin, { at: [0.07 * side, 0.24, 0.02], size: [0.03, 0.12, 0.03], turn: [1.2, 0, 0] });
  }
  part(body, ball, skin, { at: [0, 0.94, 0], size: [0.14, 0.24, 0.12] });
  part(body, ball, skin, { at: [0, 1.1, 0], size: [0.165, 0.05, 0.07] });
  part(body, ball, paint(tint(SKIN, 0.18), 0, "skin"), { at: [0, 0.9, 0.07], size: [0.08, 0.15, 0.06] });
  part(body, ring, paint(outfit, 0, "cloth"), {
    at: [0, 0.82, 0],
    size: [0.13, 0.13, 0.25],
    turn: [Math.PI / 2 - 0.2, 0, 0.15],
  });

  const wingShape = impWingGeometry();
  const wings = SIDES.map((side) => {
    const root = joint(body, [0.07 * side, 1.08, -0.1]);
    // The beat turns the root, and the mirroring stays on this inner joint: a scale of -1 along x
    // makes the wing at -x from the same geometry.
    const wing = joint(root, [0, 0, 0]);
    wing.scale.x = side;
    part(wing, wingShape, membrane, { size: WING_SIZE });
    for (const [x, y] of WING_TIPS) {
      // A rib runs from the root to its tip: for [1, 0.1] it is 0.62 * 1.005 = 0.623 long and
      // turned by -1.47, from +y almost down to +x.
      const size = [0.012, WING_SIZE * Math.hypot(x, y), 0.012] as const;
      part(wing, cone, rib, { at: [0, 0, 0.004], size, turn: [0, 0, -Math.atan2(x, y)] }, false);
    }
    return { root, side };
  });

  const tail = joint(body, [0, 0.76, -0.1]);
  let end = tail;
  for (let link = 0; link < 5; link++) {
    // Each link hangs from the last, so the turns add up: 0.32 at the first, 1.6 at the fifth,
    // which points backwards and about level. The first sits on the tail joint itself, so turning
    // that swings the whole chain.
    end = joint(end, [0, link === 0 ? 0 : -0.11, 0], [0.32, 0, 0]);
    part(end, limb, skin, { size: [0.014, 0.12, 0.014] });
  }
  part(end, cone, skin, { at: [0, -0.18, 0], size: [0.05, 0.08, 0.012], turn: [Math.PI, 0, 0] });

  part(head, ball, skin, { at: [0, 0.15, 0], size: [0.14, 0.15, 0.13] });
  part(head, cone, skin, { at: [0, 0.01, 0.04], size: [0.06, 0.08, 0.05], turn: [Math.PI - 0.3, 0, 0] });
  for (const side of SIDES) {
    const root = joint(head, [0.08 * side, 0.24, -0.02], [0, 0, -0.35 * side]);
    part(root, cone, horn, { size: [0.035, 0.14, 0.035] });
    part(root, cone, horn, {
      at: [0.03 * side, 0.13, 0],
      size: [0.015, 0.07, 0.015],
      turn: [0, 0, -0.9 * side],
    });
    part(head, cone, skin, {
      at: [0.13 * side, 0.16, -0.02],
      size: [0.035, 0.18, 0.025],
      turn: [0.2, 0, -1.25 * side],
    });
    const brow = [0.04, 0.01, 0.015] as const;
    part(head, ball, dark, { at: [0.05 * side, 0.2, 0.12], size: brow, turn: [0, 0, 0.5 * side] }, false);
  }
  const flare = addEyes(ink, head, {
    at: [0.05, 0.17, 0.125],
    size: [0.022, 0.014],
    colour: "#FF9A3A",
    glow: 1.3,
    slant: 0.35,
  });
  const mouth = joint(head, [0, 0.08, 0.12]);
  part(mouth, ball, dark, { size: [0.075, 0.018, 0.012] }, false);
  // Half steps give six teeth from -0.055 to 0.055 with none in the middle. They hang on the
  // mouth's joint and stretch with it.
  for (let tooth = -2.5; tooth < 3; tooth++) {
    const at = [0.022 * tooth, 0.012, 0.006] as const;
    part(mouth, cone, teeth, { at, size: [0.007, 0.014, 0.004], turn: [Math.PI, 0, 0] }, false);
  }
  for (const arm of arms) {
    part(arm, limb, skin, { size: [0.028, 0.5, 0.028] });
    addFingers(ink, arm, skin, [0, -0.52, 0], { count: 3, length: 0.11, thick: 0.009, spread: 0.7 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.56,
    footprint: 0.32,
    hover: 0.36,
    rise: 0.18,
    rest: 0.4,
    animate({ time, speaking, level, fright }) {
      const beat = reducedMotion ? 0.5 : 0.5 + 0.5 * Math.sin(time * (6 + 9 * speaking));
      for (const { root, side } of wings) {
        // The side factor folds both wings backwards: between 0.2 and 0.7 when speaking and level
        // are 0, and up to 1.2 when both are 1.
        root.rotation.y = side * (0.2 + (0.5 + 0.3 * speaking + 0.2 * level) * beat);
        root.rotation.z = -0.1 * side * beat;
      }
      tail.rotation.z = reducedMotion ? 0 : 0.3 * Math.sin(1.4 * time);
      mouth.scale.set(1 + 0.3 * speaking * level, 1 + 1.8 * speaking * level, 1);
      flare(speaking * (0.5 + level) + fright);
    },
  };
};

/** A bat's wing toward +x with a scalloped lower edge, just thick enough for an ink line. */
function impWingGeometry(): BufferGeometry {
  const wing = new Shape()
    .moveTo(0, 0.08)
    .quadraticCurveTo(0.5, 0.45, 0.95, 0.55)
    .quadraticCurveTo(0.82, 0.25, 1, 0.1)
    .quadraticCurveTo(0.78, -0.05, 0.75, -0.35)
    .quadraticCurveTo(0.5, -0.12, 0.3, -0.3)
    .quadraticCurveTo(0.22, -0.08, 0, -0.08)
    .closePath() as Shape;
  // Centres the thickness on z = 0, from -0.006 to 0.006, so that the wing swings about its own
  // middle plane.
  return new ExtrudeGeometry(wing, { depth: 0.012, bevelEnabled: false, curveSegments: 6 }).translate(
    0,
    0,
    -0.006,
  );
}
