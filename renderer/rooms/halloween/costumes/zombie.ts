/*
 * Raises a figure out of a mound with a headstone, and keeps mound and stone from swaying along
 * with the body. The grave hangs on the body, so animate first finishes the body's sway and then
 * sets the grave's rotation and scale against it. Jaw, worm and eye follow from speech, loudness
 * and time; body sway and a lasting head tilt are added to what the figure wrote earlier in the
 * frame.
 */
import { tint } from "@/renderer/rooms/halloween/ink-kit";
import { unitHash } from "@/renderer/rooms/halloween/unit-hash";
import {
  addEyes,
  addFingers,
  type CostumeMaker,
  costumeSkeleton,
  joint,
  robeGeometry,
  SIDES,
  wobble,
} from "./costume-kit";

const CLODS = 26;

/** Sways in its open grave, with one eye left and a worm on its head. */
export const makeZombie: CostumeMaker = ({ ink, reducedMotion }, outfit) => {
  const { pieces, paint, part } = ink;
  const { ball, cone, limb, pebble, tube } = pieces;
  const { body, head, arms } = costumeSkeleton(0.19, 1.26, 1.34);
  const phase = Math.random() * 10;
  const skin = paint("#8C9E8E", 0, "skin");
  const sleeve = paint("#5E5068", 0, "cloth");
  const trousers = paint("#2E3446", 0, "cloth");
  const hair = paint("#2A2230", 0, "fur");
  const stone = paint("#7E7C92", 0, "bone");
  const carving = paint(tint("#7E7C92", -0.45));
  const earth = paint("#5E4A42", 0, "stone");
  const pink = paint("#E08AA8");
  const hole = paint("#141016");

  const grave = joint(body, [0, 0, 0]);
  const headstone = joint(grave, [0.34, 0, -0.28], [-0.14, -0.16, -0.14]);
  part(headstone, tube, stone, { at: [0, -0.12, 0], size: [0.22, 0.72, 0.06] });
  part(headstone, ball, stone, { at: [0, 0.6, 0], size: [0.22, 0.18, 0.06] });
  part(headstone, ball, carving, { at: [0, 0.56, 0.06], size: [0.022, 0.13, 0.008] }, false);
  part(headstone, ball, carving, { at: [0, 0.61, 0.06], size: [0.08, 0.022, 0.008] }, false);
  // Highest at the back, where the ground may rise.
  for (let clod = 0; clod < CLODS; clod++) {
    const angle = 2.4 * clod;
    // Equal turns of 2.4 radians with a distance that grows as a square root spread the clods
    // evenly, without rows. The distance goes from 0.14 for the first to 0.99 for the last, then
    // is stretched to 0.42 across and 0.3 in depth.
    const away = Math.sqrt((clod + 0.5) / CLODS);
    const z = 0.3 * away * Math.cos(angle);
    const radius = 0.08 + 0.05 * unitHash(clod + 600);
    // The height has two parts: a hump of up to 0.06 in the middle and a slope behind, which adds
    // 0.05 at z = -0.2 and nothing in front.
    part(grave, pebble, earth, {
      at: [0.05 + 0.42 * away * Math.sin(angle), 0.06 * (1 - away) - 0.25 * Math.min(0, z), z],
      size: [1.2 * radius, 0.8 * radius, radius],
      turn: [0, angle, 0.5],
    });
  }

  for (const side of SIDES) {
    part(body, tube, trousers, { at: [0.08 * side, 0.05, 0], size: [0.055, 0.6, 0.055] });
  }
  const cut = [
    [0.22, 0.6],
    [0.21, 0.68],
    [0.2, 0.95],
    [0.19, 1.2],
    [0.1, 1.34],
  ] as const;
  const shirt = paint(tint(outfit, -0.55), 0, "cloth");
  part(body, robeGeometry(cut, 7, 0.16), shirt);
  part(body, ball, shirt, { at: [0, 1.23, 0], size: [0.215, 0.075, 0.1] });
  part(body, ball, sleeve, { at: [-0.1, 1.02, 0.17], size: [0.06, 0.08, 0.015], turn: [0, -0.4, 0.3] });

  part(head, ball, skin, { at: [0, 0.18, 0], size: [0.15, 0.19, 0.15] });
  part(head, ball, hole, { at: [-0.06, 0.19, 0.125], size: [0.035, 0.022, 0.02] }, false);
  part(head, ball, skin, { at: [-0.06, 0.205, 0.13], size: [0.04, 0.012, 0.02], turn: [0, 0, -0.2] });
  // Tuft 3 is the middle one; its neighbours lean outwards by 0.28 more at each step, to 0.84 at
  // the ends.
  for (let tuft = 0; tuft < 7; tuft++) {
    part(head, cone, hair, {
      at: [0.045 * (tuft - 3), 0.3, -0.03 + 0.04 * (tuft % 2)],
      size: [0.03, 0.18 + 0.05 * (tuft % 3), 0.03],
      turn: [0.3, 0, Math.PI + 0.28 * (tuft - 3)],
    });
  }
  const flare = addEyes(ink, head, {
    at: [0.06, 0.205, 0.14],
    size: [0.016, 0.014],
    colour: "#E8F06A",
    socket: hole,
    hollow: 2.2,
    one: true,
  });
  const jaw = joint(head, [0, 0.08, 0.04]);
  part(jaw, ball, skin, { at: [0, -0.04, 0.06], size: [0.08, 0.04, 0.07] });
  part(jaw, ball, hole, { at: [0, 0, 0.1], size: [0.05, 0.03, 0.02] }, false);

  let end = joint(head, [0.09, 0.35, 0.03]);
  const worm = [end];
  while (worm.length < 3) {
    // Each new link hangs on the one before, so bends add up towards the tip.
    end = joint(end, [0, 0.04, 0]);
    worm.push(end);
  }
  for (const link of worm) part(link, ball, pink, { at: [0, 0.02, 0], size: [0.015, 0.025, 0.015] });

  for (const arm of arms) {
    part(arm, limb, sleeve, { size: [0.05, 0.3, 0.05] });
    part(arm, limb, skin, { at: [0, -0.26, 0], size: [0.035, 0.34, 0.035] });
    addFingers(ink, arm, skin, [0, -0.6, 0], { length: 0.15, thick: 0.01 });
  }

  return {
    body,
    head,
    arms,
    hand: 0.62,
    footprint: 0.46,
    hover: 0,
    rest: 0.12,
    reach: -1.2,
    animate({ time, speaking, level, fright }) {
      const sway = 0.04 + 0.12 * speaking + 0.06 * level;
      body.rotation.z += sway * wobble(time, 0.9 + 2.5 * speaking, phase, reducedMotion);
      // The grave neither sways nor stretches with who stands in it.
      grave.rotation.set(-body.rotation.x, 0, -body.rotation.z);
      // Undoes the squash and stretch of breathing: a body 1.1 tall and 0.953 wide gets 0.909 and
      // 1.049. The growth of a speaker sits on the root, so the grave still grows with that.
      grave.scale.set(1 / body.scale.x, 1 / body.scale.y, 1 / body.scale.z);
      head.rotation.z += 0.25;
      jaw.rotation.x = 0.15 + speaking * (0.2 + 0.4 * level);
      flare(speaking * (0.6 + 1.2 * level) + fright);
      for (const [index, link] of worm.entries()) {
        // The index shifts the phase by 0.8 from link to link, so the wriggle runs along the worm.
        link.rotation.z =
          (0.3 + 0.5 * speaking) * wobble(time, 3 + 4 * speaking, phase + 0.8 * index, reducedMotion);
      }
    },
  };
};
