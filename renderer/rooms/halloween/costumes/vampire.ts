/*
 * Puts together a robed figure whose cape has two kinds of moving part: flaps jointed to the
 * shoulders and long wings jointed to the arms. The wings need no code of their own in animate, as
 * they follow whatever rotation the figure gives the arms. The flaps and the glow of the eyes are
 * set there from speech, loudness and fright.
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

/** A cape with a red lining, whose wings open with the arms. */
export const makeVampire: CostumeMaker = ({ ink }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.2, 1.36, 1.46);
  const coat = paint("#1D1830", 0, "cloth");
  const lining = paint("#8A1E33", 0, "cloth");
  const skin = paint("#C9C3D8", 0, "skin");
  const hair = paint("#121020");
  const dark = paint("#2A2038");
  const white = paint("#EDE8F2");

  const cut = [
    [0.42, 0],
    [0.41, 0.1],
    [0.36, 0.5],
    [0.28, 1],
    [0.22, 1.32],
    [0.13, 1.46],
  ] as const;
  part(body, robeGeometry(cut, 7, 0.09), coat, { at: [0, 0, -0.03] });
  // Lies on the cape, which would hide it.
  part(body, cone, paint(tint(outfit, -0.3), 0, "cloth"), {
    at: [0, 1.36, 0.18],
    size: [0.15, 0.66, 0.06],
    turn: [Math.PI - 0.17, 0, 0],
  });
  part(body, cone, white, { at: [0, 1.42, 0.215], size: [0.08, 0.24, 0.04], turn: [Math.PI - 0.17, 0, 0] });
  part(body, ball, paint(outfit), { at: [0, 1.37, 0.265], size: [0.045, 0.045, 0.025] });
  // The side travels with its flap because animate needs the sign to open the two in opposite
  // directions.
  const flaps = SIDES.map((side) => {
    const flap = joint(body, [0.1 * side, 1.42, -0.06]);
    const turn = [-0.2, 0, -0.42 * side] as const;
    part(flap, cone, coat, { at: [0.04 * side, 0, 0], size: [0.2, 0.62, 0.04], turn });
    // Takes the same turn as the cone behind it but is smaller and 0.03 further forward, which
    // leaves a rim of coat around the red.
    part(flap, cone, lining, { at: [0.04 * side, 0.04, 0.03], size: [0.15, 0.5, 0.02], turn }, false);
    return { flap, side };
  });

  part(head, ball, skin, { at: [0, 0.2, 0], size: [0.17, 0.25, 0.18] });
  part(head, ball, hair, { at: [0, 0.27, -0.045], size: [0.175, 0.19, 0.17] });
  // A turn of nearly half a circle about x points the cone down onto the forehead.
  const peak = { at: [0, 0.39, 0.125], size: [0.045, 0.11, 0.02], turn: [Math.PI - 0.35, 0, 0] } as const;
  part(head, cone, hair, peak, false);
  for (const side of SIDES) {
    const ear = {
      at: [0.16 * side, 0.22, -0.02],
      size: [0.04, 0.16, 0.03],
      turn: [0.3, 0, -1.1 * side],
    } as const;
    part(head, cone, skin, ear);
    const brow = {
      at: [0.065 * side, 0.27, 0.15],
      size: [0.055, 0.018, 0.02],
      turn: [0, 0, 0.35 * side],
    } as const;
    part(head, ball, dark, brow, false);
    const fang = {
      at: [0.025 * side, 0.08, 0.16],
      size: [0.01, 0.035, 0.01],
      turn: [Math.PI, 0, 0],
    } as const;
    part(head, cone, white, fang, false);
  }
  part(head, ball, dark, { at: [0, 0.1, 0.165], size: [0.04, 0.006, 0.01] }, false);
  const flare = addEyes(ink, head, {
    at: [0.06, 0.235, 0.165],
    size: [0.026, 0.012],
    colour: "#FF4D52",
    glow: 1.2,
    slant: 0.3,
    socket: dark,
    hollow: 2,
  });

  for (const [index, arm] of arms.entries()) {
    // Relies on the arms coming in the same order as SIDES; otherwise the wings would lean to the
    // wrong side. The assertion is there because the type checker may count an indexed value as
    // possibly undefined.
    const out = SIDES[index] as number;
    part(arm, limb, coat, { size: [0.055, 0.62, 0.055] });
    part(arm, tube, lining, { at: [0, -0.62, 0], size: [0.06, 0.04, 0.06] });
    part(arm, ball, skin, { at: [0, -0.66, 0.01], size: [0.04, 0.045, 0.03] });
    addFingers(ink, arm, skin, [0, -0.68, 0.01], { length: 0.16, thick: 0.011 });
    const wing = joint(arm, [0, 0, -0.05]);
    const turn = [0, 0, 0.12 * out] as const;
    part(wing, cone, coat, { at: [0.1 * out, -1.12, -0.02], size: [0.22, 1.12, 0.03], turn });
    part(wing, cone, lining, { at: [0.1 * out, -1.06, 0.01], size: [0.18, 1, 0.02], turn }, false);
  }

  return {
    body,
    head,
    arms,
    hand: 0.74,
    footprint: 0.44,
    hover: 0,
    rest: 0.1,
    animate({ speaking, level, fright }) {
      // Assigned, not added, so the flaps fall back to zero as speech fades. At full speech and
      // level a flap turns by 0.6 radians, at level 0 by 0.25.
      for (const { flap, side } of flaps) flap.rotation.z = -side * speaking * (0.25 + 0.35 * level);
      flare(speaking * (0.5 + level) + fright);
    },
  };
};
