/*
 * Builds a standing figure from small pieces hung on the body, head and arm groups of a shared
 * skeleton, then returns those groups with the measurements that createFigure poses it by. The
 * eyes, potion, mane and bubbles stay within reach of the returned animate, which changes them by
 * how much the person speaks. It expects the arms to have been posed earlier in the same frame,
 * because the flask is set upright against the second arm.
 */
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
} from "./costume-kit";

const BUBBLES = 4;

/** White hair, goggles and a lab coat, with a flask that bubbles over as it speaks. */
export const makeScientist: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, ring, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.19, 1.34, 1.44);
  const coat = paint("#A9AFA4", 0, "cloth");
  const skin = paint("#C2B4A2", 0, "skin");
  const white = paint("#EDE8DC");
  const dark = paint("#141018");
  const brass = paint("#B08A44");
  const hair = paint("#E8E6EE", 0, "fur");
  const potion = paint("#8CFF6A", 0.9);
  const glass = paint("#CFE6DE");

  for (const side of SIDES) {
    part(body, tube, dark, { at: [0.08 * side, 0, 0], size: [0.035, 0.5, 0.035] });
    part(body, ball, dark, { at: [0.09 * side, 0.03, 0.05], size: [0.05, 0.03, 0.1] });
  }
  const cut = [
    [0.3, 0.36],
    [0.3, 0.44],
    [0.25, 0.8],
    [0.21, 1.16],
    [0.2, 1.34],
    [0.1, 1.44],
  ] as const;
  part(body, robeGeometry(cut, 9, 0.1), coat);
  // Lie on the coat, which would hide them.
  part(body, cone, white, { at: [0, 1.42, 0.165], size: [0.12, 0.34, 0.05], turn: [Math.PI - 0.1, 0, 0] });
  part(body, cone, paint(outfit, 0, "cloth"), {
    at: [0, 1.4, 0.2],
    size: [0.05, 0.44, 0.03],
    turn: [Math.PI - 0.06, 0, 0],
  });

  part(head, ball, skin, { at: [0, 0.19, 0], size: [0.14, 0.21, 0.15] });
  part(head, cone, skin, { at: [0, 0.18, 0.13], size: [0.02, 0.06, 0.02], turn: [1.8, 0, 0] });
  for (const side of SIDES) {
    const at = [0.055 * side, 0.22, 0.13] as const;
    part(head, tube, brass, { at, size: [0.045, 0.04, 0.045], turn: [Math.PI / 2, 0, 0] });
  }
  part(head, ring, dark, { at: [0, 0.22, 0], size: [0.15, 0.15, 0.2], turn: [Math.PI / 2, 0, 0] }, false);
  part(head, ball, dark, { at: [0, 0.08, 0.13], size: [0.06, 0.016, 0.02] }, false);
  // Half steps from -2.5 to 2.5 give six teeth mirrored about the middle, at x from -0.045 to
  // 0.045, with none on the centre line.
  for (let tooth = -2.5; tooth < 3; tooth++) {
    part(head, ball, white, { at: [0.018 * tooth, 0.085, 0.142], size: [0.007, 0.01, 0.005] }, false);
  }
  const flare = addEyes(ink, head, {
    at: [0.055, 0.22, 0.172],
    size: [0.034, 0.034],
    colour: "#7DFFB0",
    glow: 0.8,
  });

  const mane = joint(head, [0, 0.26, -0.04]);
  for (const side of SIDES) {
    part(mane, ball, hair, { at: [0.12 * side, -0.06, -0.03], size: [0.06, 0.1, 0.1] });
    for (let tuft = 0; tuft < 5; tuft++) {
      // Without the sine the lean grows from 0.95 for the first tuft to 2.15 for the fifth. Sines
      // of the tuft's number stand in for chance, so the hair is uneven yet comes out the same on
      // each build.
      const lean = side * (0.95 + 0.3 * tuft + 0.08 * Math.sin(7.1 * tuft + side));
      part(mane, cone, hair, {
        at: [0.115 * side, -0.04 - 0.025 * tuft, -0.02 - 0.015 * tuft],
        size: [0.045, 0.17 + 0.07 * Math.abs(Math.sin(3.7 * tuft + side)), 0.035],
        turn: [-0.35 + 0.15 * Math.sin(2.3 * tuft), 0, -lean],
      });
    }
  }
  for (const aside of [-0.5, 0, 0.5]) {
    part(mane, cone, hair, {
      at: [0.12 * aside, 0.02, -0.1],
      size: [0.026, 0.14, 0.022],
      turn: [-1, 0, -1.2 * aside],
    });
  }

  for (const arm of arms) {
    part(arm, limb, coat, { size: [0.05, 0.56, 0.05] });
    part(arm, ball, skin, { at: [0, -0.58, 0.01], size: [0.035, 0.04, 0.03] });
    addFingers(ink, arm, skin, [0, -0.6, 0.01], { length: 0.13, thick: 0.009 });
  }
  const flask = joint(arms[1], [0, -0.64, 0.06]);
  part(flask, ball, glass, { at: [0, -0.1, 0], size: 0.1 });
  // What is in it, up to its middle.
  part(flask, ball, potion, { at: [0, -0.118, 0], size: [0.099, 0.084, 0.104] }, false);
  part(flask, tube, glass, { at: [0, -0.02, 0], size: [0.028, 0.12, 0.028] });
  const bubbles = Array.from({ length: BUBBLES }, () => {
    const bubble = part(flask, ball, potion, { size: 0.025 }, false);
    // Set before createFigure hands the body to ink.settle, since animate goes on moving these
    // meshes afterwards.
    bubble.userData.moves = true;
    return bubble;
  });

  return {
    body,
    head,
    arms,
    hand: 0.62,
    footprint: 0.4,
    hover: 0,
    rest: 0.16,
    reach: -0.5,
    animate({ time, speaking, level, fright }) {
      holdUpright(flask, arms[1]);
      flare(speaking * (0.6 + 1.2 * level) + fright);
      flareGlow(potion, 0.9, speaking * (0.4 + level));
      mane.scale.setScalar(1 + speaking * (0.1 + 0.2 * level));
      for (const [index, bubble] of bubbles.entries()) {
        // A bubble climbs once in about 1.1 seconds, and the four start a quarter of the way
        // apart: at time 1 the second is at 1.15 % 1 = 0.15. Reduced motion holds them at 0.3.
        const way = reducedMotion ? 0.3 : (0.9 * time + index / BUBBLES) % 1;
        bubble.visible = speaking > 0.1;
        bubble.position.set(
          0.03 * Math.sin(2.1 * index + 6 * way),
          0.05 + 0.32 * way,
          0.02 * Math.cos(1.3 * index),
        );
        // Replaces the scale, so the built size of 0.025 has to be repeated here; a bubble shrinks
        // to 0.01 by the top.
        bubble.scale.setScalar(0.025 * (1 - 0.6 * way) * speaking);
      }
    },
  };
};
