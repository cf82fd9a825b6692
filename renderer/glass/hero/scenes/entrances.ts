import type { GlassEntrance } from "@/renderer/glass/hero/glass-scene";
import { clampToUnit, cubicBezierEasing } from "@/renderer/mark/mark-easings";

const DROP_MS = 900;
/** The share of that time by which each tile starts after the one before. */
const DROP_STAGGER = 0.075;
const settle = cubicBezierEasing(0.23, 1, 0.32, 1);

/** A single tile rises into its place. */
export const riseEntrance: GlassEntrance = {
  ms: 535,
  pose(rest, _, elapsedMs) {
    const risen = clampToUnit((elapsedMs - 55) / 480);
    return {
      ...rest,
      y: rest.y - 0.55 * (1 - risen) ** 3,
      opacity: rest.opacity * Math.min(1, 4 * risen),
    };
  },
};

/** Tiles glide from the frame's middle to their heights, one after the other, and arrive together. */
export function dropEntrance(fadeDelayMs: number): GlassEntrance {
  return {
    ms: DROP_MS,
    pose(rest, index, elapsedMs) {
      const start = DROP_STAGGER * index;
      const dropped = clampToUnit((elapsedMs / DROP_MS - start) / (1 - start));
      // The second tile shows first.
      const shown = clampToUnit((elapsedMs - (index === 1 ? 0 : fadeDelayMs)) / 160);
      return { ...rest, y: rest.y * settle(dropped), opacity: rest.opacity * settle(shown) };
    },
  };
}

export const growEntrance: GlassEntrance = {
  ms: 520,
  pose(rest, _, elapsedMs) {
    const grown = 1 - (1 - clampToUnit(elapsedMs / 520)) ** 3;
    const shown = 1 - (1 - clampToUnit(elapsedMs / 360)) ** 2;
    return { ...rest, s: rest.s * (0.9 + 0.1 * grown), opacity: rest.opacity * shown };
  },
};
