/*
 * Keeps one lean for the whole scene in two springs that hold degrees, and adds it to each pose by
 * the shares in `leans`. `advance` moves the springs toward the pointer, and `apply` then reads
 * them without changing them. A tile with no entry in `leans` keeps its pose, so pulls don't move
 * it either.
 */
import { depthScale } from "@/renderer/glass/glass-pose";
import type { GlassLean } from "@/renderer/glass/hero/glass-scene";
import { atRest, easeToward } from "./springs";
import { clamp, radians, type Tilt } from "./tilt";

const MOST_DEGREES = 20;
/** How far tiles that lean all the way are shifted. */
const SHIFT_PX = 10;
const FREQUENCY = 10;
const REST = { distance: 0.02, speed: 0.05 };

/** All tiles lean toward the pointer as one, each by its own share. */
export function createLean(leans: readonly GlassLean[]): Tilt {
  const [down, across] = [atRest(), atRest()];

  return {
    advance(pointer, _, seconds) {
      // Both springs move before the answer is looked up. Joined by `||`, the second would stand
      // still for as long as the first one moves.
      const moves = [
        easeToward(down, pointer.y * MOST_DEGREES, FREQUENCY, seconds, REST),
        easeToward(across, pointer.x * MOST_DEGREES, FREQUENCY, seconds, REST),
      ];
      return moves.includes(true);
    },
    apply(pose, index, pull, entered) {
      const lean = leans[index];
      if (!lean) return pose;
      const { rotation, shift, drag, spin = 0 } = lean;
      const [leanX, leanY] = [across.value * entered, down.value * entered];
      // In a corner both leans reach 20 degrees, 28.3 together. Dividing by that keeps the whole
      // shift at 10 pixels times the tile's share, where a fixed 20 would give 14.1.
      const reach = Math.max(MOST_DEGREES, Math.hypot(leanX, leanY));
      const scale = depthScale(pose.z);
      return {
        ...pose,
        x: pose.x + ((leanX / reach) * SHIFT_PX * shift + pull.x) / scale,
        y: pose.y - ((leanY / reach) * SHIFT_PX * shift + pull.y) / scale,
        rx: pose.rx + radians(leanY * 0.7 * rotation + pull.rx * drag),
        ry: pose.ry + radians(leanX * 0.7 * rotation + pull.ry * drag),
        rz: pose.rz + radians((leanX / MOST_DEGREES) * spin),
        light: [
          clamp((leanX + pull.ry * drag) / MOST_DEGREES, -1, 1),
          clamp((leanY + pull.rx * drag) / MOST_DEGREES, -1, 1),
        ],
      };
    },
  };
}
