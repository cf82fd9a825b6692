import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { ConstellationLayout } from "./layout";

export type Spot = Readonly<{ x: number; y: number }>;

const CANDIDATES = 48;
/** The round of candidates is larger than the sky, so that its corners get stars too. */
const SPILL = 1.2;
/** Stars carry their names over them, and so may stand closer to those beside them. */
const ACROSS = 0.7;
/** The whole sky is open from this many stars on. */
const FULL_SKY = 11;

/** Places for so many stars. Those of the first ones don't change with the number. */
export function starSpots(count: number, { sky, clear }: ConstellationLayout): readonly Spot[] {
  const centre = { x: (sky.left + sky.right) / 2, y: (sky.bottom + sky.top) / 2 };
  const [halfWidth, halfHeight] = [(sky.right - sky.left) / 2, (sky.top - sky.bottom) / 2];
  const apart = (a: Spot, b: Spot) => Math.hypot(ACROSS * (a.x - b.x), a.y - b.y);

  const spots: Spot[] = [];
  for (let slot = 0; slot < count; slot++) {
    const random = seededRandom(1009 + 7919 * slot);
    const reach = Math.min(1, Math.sqrt((slot + 1.5) / FULL_SKY));
    let best: Spot = centre;
    let bestScore = Number.NEGATIVE_INFINITY;
    for (let candidate = 0; candidate < CANDIDATES; candidate++) {
      const angle = 2 * Math.PI * random();
      const away = SPILL * Math.sqrt(random()) * reach;
      const spot = {
        x: centre.x + Math.cos(angle) * away * halfWidth,
        y: centre.y + Math.sin(angle) * away * halfHeight,
      };
      // The first is near the middle, and each other one far from those before it.
      let score = slot === 0 ? -apart(spot, centre) : Math.min(...spots.map((other) => apart(spot, other)));
      if (Math.abs(spot.x - centre.x) > halfWidth || Math.abs(spot.y - centre.y) > halfHeight)
        score -= 10_000;
      for (const { x, y, radius } of clear) {
        if (Math.hypot(spot.x - x, spot.y - y) < radius) score -= 10_000;
      }
      if (score <= bestScore) continue;
      best = spot;
      bestScore = score;
    }
    spots.push(best);
  }
  return spots;
}

/** The radius of everybody's face. */
export function starRadiusFor(count: number, unit: number): number {
  const [, radius] = RADII.find(([most]) => count <= most) ?? [0, SMALLEST_RADIUS];
  return radius * Math.max(LEAST_UNIT, unit);
}

const RADII = [
  [4, 27],
  [8, 24],
  [12, 21],
  [18, 19],
] as const;
const SMALLEST_RADIUS = 18;
/** In a small window, faces shrink less than the town. */
const LEAST_UNIT = 0.85;
