/*
 * Builds the mummy and returns its groups with a closure that stirs two loose strips and the light
 * of the eye. Each strip hangs in a joint placed where it is fastened, one at the waist and one on
 * an arm, so a turn swings its free end. The swing comes from wobble, which gives 0 under reduced
 * motion, so the strips then hang still while the eye goes on answering the voice.
 */
import { addEyes, addFingers, type CostumeMaker, costumeSkeleton, joint, SIDES, wobble } from "./costume-kit";

/** Wrapped in bandages that come loose, with one eye in the slit, its arms stretched out. */
export const makeMummy: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, rim, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.19, 1.3, 1.4);
  const phase = Math.random() * 10;
  const wraps = paint("#C9BD9C", 0, "wraps");
  const loose = paint("#9C9076", 0, "wraps");

  for (const side of SIDES) {
    part(body, tube, wraps, { at: [0.075 * side, 0, 0], size: [0.062, 0.72, 0.062] });
    part(body, ball, wraps, { at: [0.08 * side, 0.03, 0.04], size: [0.062, 0.035, 0.1] });
  }
  part(body, ball, wraps, { at: [0, 0.74, 0], size: [0.14, 0.13, 0.1] });
  part(body, ball, wraps, { at: [0, 1.02, 0], size: [0.15, 0.36, 0.12] });
  part(body, ball, wraps, { at: [0, 1.26, 0], size: [0.215, 0.085, 0.095] });
  // This band and the next tilt opposite ways, by 0.5 and -0.42, so they don't lie parallel around
  // the trunk.
  part(body, rim, loose, {
    at: [0, 0.84, 0],
    size: [0.152, 0.152, 0.3],
    turn: [Math.PI / 2 + 0.5, 0, 0.15],
  });
  part(body, rim, loose, {
    at: [0, 1.18, 0],
    size: [0.15, 0.15, 0.3],
    turn: [Math.PI / 2 - 0.42, 0, -0.126],
  });
  const jewel = paint(outfit);
  part(body, ring, jewel, { at: [0, 1.34, 0.01], size: [0.13, 0.11, 0.2], turn: [Math.PI / 2 + 0.15, 0, 0] });
  part(body, ball, jewel, { at: [0, 1.14, 0.125], size: [0.042, 0.055, 0.018] });
  const waist = joint(body, [0.14, 0.86, 0.05]);
  part(waist, cone, loose, { at: [0, -0.02, 0], size: [0.028, 0.36, 0.008], turn: [Math.PI, 0, 0] });

  part(head, ball, wraps, { at: [0, 0.2, 0], size: [0.15, 0.2, 0.155] });
  part(head, rim, wraps, {
    at: [0, 0.29, 0],
    size: [0.15, 0.15, 0.35],
    turn: [Math.PI / 2 - 0.3, 0, -0.15],
  });
  const slit = { at: [0, 0.22, 0.11], size: [0.12, 0.028, 0.05], turn: [0, 0, -0.08] } as const;
  part(head, ball, paint("#16121A"), slit, false);
  const flare = addEyes(ink, head, {
    at: [0.055, 0.225, 0.152],
    size: [0.016, 0.012],
    colour: "#FFC24A",
    glow: 1.4,
    one: true,
  });

  for (const arm of arms) {
    part(arm, limb, wraps, { size: [0.05, 0.6, 0.05] });
    addFingers(ink, arm, wraps, [0, -0.62, 0], { length: 0.13 });
  }
  // Hangs on the arm at -x, which is not the one raised with a hand, and follows however that arm
  // is held.
  const trailing = joint(arms[0], [0, -0.42, 0.04]);
  part(trailing, cone, loose, { at: [0, -0.02, 0], size: [0.025, 0.28, 0.008], turn: [Math.PI, 0, 0] });

  return {
    body,
    head,
    arms,
    hand: 0.66,
    footprint: 0.42,
    hover: 0,
    rest: 0.18,
    reach: -1.3,
    animate({ time, speaking, level, fright }) {
      const swing = wobble(time, 1.8 + 6 * speaking, phase, reducedMotion);
      // The swing grows from 0.15 when speaking and level are 0 to 0.15 + 0.45 + 0.3 = 0.9 when
      // both are 1.
      trailing.rotation.x = (0.15 + 0.45 * speaking + 0.3 * level) * swing;
      // The shift of 2 in phase keeps this strip out of step with the one on the arm.
      waist.rotation.z = (0.1 + 0.3 * speaking) * wobble(time, 1.3 + 4 * speaking, phase + 2, reducedMotion);
      flare(speaking * (0.6 + 1.2 * level) + fright);
    },
  };
};
