/*
 * Assembles a bony figure in which the legs hang from hip joints and the lower jaw from a joint in
 * the head, so that these can swing apart from the rest. The joints are kept in the closure of the
 * returned animate, which sets their rotations afresh from time, speech and fright. Their turns
 * therefore do not build up between frames, and silence brings the jaw back to its small resting
 * gap.
 */
import { TorusGeometry } from "three";
import { addEyes, addFingers, type CostumeMaker, costumeSkeleton, joint, SIDES } from "./costume-kit";

/** Bones that rattle, and a jaw that chatters. */
export const makeSkeleton: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.19, 1.34, 1.44);
  const bone = paint("#DDD5BF", 0, "bone");
  const socket = paint("#0E0C18");
  const scarf = paint(outfit, 0, "cloth");

  // The leg pieces sit at negative heights beneath the hip, down to the foot at 0.7 - 0.68 = 0.02
  // above the body's origin, so turning the joint swings the whole leg.
  const hips = SIDES.map((side) => {
    const hip = joint(body, [0.08 * side, 0.7, 0]);
    part(hip, tube, bone, { at: [0, -0.34, 0], size: [0.022, 0.32, 0.022] });
    part(hip, ball, bone, { at: [0, -0.36, 0.01], size: 0.035 });
    part(hip, tube, bone, { at: [0, -0.66, 0], size: [0.018, 0.3, 0.018] });
    part(hip, ball, bone, { at: [0.01 * side, -0.68, 0.06], size: [0.04, 0.022, 0.09] });
    return hip;
  });
  part(body, ball, bone, { at: [0, 0.74, 0], size: [0.13, 0.06, 0.08] });
  for (let bead = 0; bead < 7; bead++) {
    part(body, ball, bone, { at: [0, 0.8 + 0.055 * bead, -0.07], size: 0.022 }, false);
  }
  // The gap of the arc is turned to the front.
  const rib = new TorusGeometry(1, 0.1, 8, 36, 1.5 * Math.PI).rotateZ(0.75 * Math.PI).rotateX(Math.PI / 2);
  // One arc geometry serves five ribs and the size gives them their shape: the first is 0.15 wide,
  // the last 0.15 - 0.04 = 0.11.
  for (const [index, height] of [1.28, 1.2, 1.12, 1.04, 0.97].entries()) {
    const size = [0.15 - 0.01 * index, 0.17, 0.12 - 0.006 * index] as const;
    part(body, rib, bone, { at: [0, height, 0], size, turn: [-0.32, 0, 0] });
  }
  part(body, tube, bone, { at: [0, 0.96, 0.12], size: [0.014, 0.32, 0.01], turn: [0.1, 0, 0] }, false);
  for (const side of SIDES) {
    part(body, tube, bone, {
      at: [0.02 * side, 1.34, 0.04],
      size: [0.012, 0.17, 0.012],
      turn: [0, 0, -1.7 * side],
    });
  }
  part(body, ring, scarf, { at: [0, 1.4, 0], size: [0.08, 0.08, 0.18], turn: [Math.PI / 2, 0, 0] });
  part(body, ball, scarf, { at: [0.06, 1.3, 0.08], size: [0.03, 0.12, 0.012], turn: [0, 0, 0.3] });

  part(head, ball, bone, { at: [0, 0.22, -0.01], size: [0.16, 0.18, 0.17] });
  part(head, ball, bone, { at: [0, 0.1, 0.06], size: [0.11, 0.07, 0.1] });
  part(
    head,
    cone,
    socket,
    { at: [0, 0.135, 0.155], size: [0.016, 0.03, 0.01], turn: [Math.PI, 0, 0] },
    false,
  );
  const jaw = joint(head, [0, 0.1, 0]);
  part(jaw, ball, bone, { at: [0, -0.06, 0.07], size: [0.085, 0.035, 0.08] });
  for (let tooth = -2.5; tooth < 3; tooth++) {
    part(head, ball, bone, { at: [0.022 * tooth, 0.07, 0.145], size: [0.009, 0.014, 0.008] }, false);
    part(jaw, ball, bone, { at: [0.021 * tooth, -0.035, 0.138], size: [0.008, 0.012, 0.007] }, false);
  }
  const flare = addEyes(ink, head, {
    at: [0.06, 0.22, 0.15],
    size: [0.009, 0.009],
    colour: "#A6ECFF",
    glow: 1,
    socket,
    hollow: 5,
  });
  for (const arm of arms) {
    part(arm, tube, bone, { at: [0, -0.3, 0], size: [0.017, 0.3, 0.017] });
    part(arm, ball, bone, { at: [0, -0.31, 0], size: 0.028 });
    part(arm, tube, bone, { at: [0, -0.6, 0], size: [0.014, 0.28, 0.014] });
    part(arm, ball, bone, { at: [0, -0.62, 0.01], size: [0.03, 0.03, 0.02] });
    addFingers(ink, arm, bone, [0, -0.64, 0.01], { length: 0.16, thick: 0.009 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.68,
    footprint: 0.36,
    hover: 0,
    rest: 0.16,
    animate({ time, speaking, level, fright }) {
      // Runs between 0 and 1. At full speech and level the jaw swings from 0.16 to 0.51; reduced
      // motion keeps the middle value, so the mouth still opens with the voice but does not
      // chatter.
      const chatter = reducedMotion ? 0.5 : 0.5 + 0.5 * Math.sin(28 * time);
      jaw.rotation.x = 0.06 + speaking * (0.1 + 0.35 * level * chatter);
      // The largest swing of a leg in radians, up to 0.12 from speech plus 0.05 from fright. The
      // unequal rates and the index in the sines below keep the legs out of step.
      const rattle = reducedMotion ? 0 : speaking * (0.04 + 0.08 * level) + 0.05 * fright;
      for (const [index, hip] of hips.entries()) {
        hip.rotation.z = rattle * Math.sin(31 * time + 2 * index);
        hip.rotation.x = rattle * Math.sin(27 * time + index);
      }
      flare(speaking * (0.6 + 1.4 * level) + fright);
    },
  };
};
