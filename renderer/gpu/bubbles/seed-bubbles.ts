import { type BubbleShape, measureShapes } from "./bubble-shape";

/** A burst's length, when the leaving chat bubbles give way to it, and how long each soap bubble grows. In seconds. */
export const BURST_TIMES = { duration: 1.45, burst: 0.075, birth: 0.045 } as const;

/** How the leaving chat bubbles grow, about a point, until they burst. */
export type Swell = Readonly<{ originX: number; originY: number; x: number; y: number }>;

/** A soap bubble in pixels, and in seconds after the burst's first frame. */
export type BubbleSeed = Readonly<{
  /** Where in the chat bubble it was, and where it starts from once that has swollen. */
  x: number;
  y: number;
  emitX: number;
  emitY: number;
  radius: number;
  /** From 0 to 1, the nearest. */
  depth: number;
  velocityX: number;
  velocityY: number;
  birth: number;
  pop: number;
  /** From 0 to 1, for all that should differ between bubbles. */
  seed: number;
}>;

const FEWEST_BUBBLES = 12;
const MAX_BUBBLES = 48;
const AREA_PER_BUBBLE = 700;
const TRIES_PER_BUBBLE = 48;
/** Of two radii. Less than 1, so that neighbours begin a little squeezed. */
const LEAST_DISTANCE = 0.82;

/** Fills the shapes with bubbles, the farthest first. The same shapes always get the same ones. */
export function seedBubbles(shapes: readonly BubbleShape[], direction: number, swell: Swell): BubbleSeed[] {
  const measure = measureShapes(shapes);
  if (!measure) return [];
  const { bounds, area, centre, contains } = measure;
  const wanted = Math.min(MAX_BUBBLES, Math.max(FEWEST_BUBBLES, Math.floor(area / AREA_PER_BUBBLE)));
  const spacing = Math.max(10, Math.sqrt(area / wanted));

  const bubbles: BubbleSeed[] = [];
  for (let n = 1; n <= TRIES_PER_BUBBLE * wanted && bubbles.length < wanted; n++) {
    const x = bounds.x + hashUnit(n + 811) * bounds.width;
    const y = bounds.y + hashUnit(n + 1877) * bounds.height;
    if (!contains(x, y)) continue;
    const radius = Math.min(19, Math.max(6, spacing * (0.32 + 0.25 * hashUnit(n + 41))));
    const isFree = bubbles.every(
      (other) => Math.hypot(x - other.x, y - other.y) > (radius + other.radius) * LEAST_DISTANCE,
    );
    if (isFree) bubbles.push(makeBubble(n, { x, y, radius }, centre, direction, swell));
  }
  return bubbles.sort((a, b) => a.depth - b.depth);
}

/** It flies more or less away from the centre, and always a little up. */
function makeBubble(
  n: number,
  { x, y, radius }: Pick<BubbleSeed, "x" | "y" | "radius">,
  centre: Readonly<{ x: number; y: number }>,
  direction: number,
  swell: Swell,
): BubbleSeed {
  const speed = 90 + 140 * hashUnit(n + 123);
  const angle = Math.atan2(y - centre.y, x - centre.x) + 0.8 * (hashUnit(n + 337) - 0.5);
  return {
    x,
    y,
    emitX: swell.originX + (x - swell.originX) * swell.x,
    emitY: swell.originY + (y - swell.originY) * swell.y,
    radius,
    depth: hashUnit(n + 239),
    velocityX: Math.cos(angle) * speed + direction * 12,
    velocityY: 0.7 * Math.sin(angle) * speed - 25,
    birth: BURST_TIMES.burst - 0.025 + 0.006 * hashUnit(n + 17),
    pop: 0.82 + 0.52 * hashUnit(n + 37),
    seed: hashUnit(n + 503),
  };
}

/** A number from 0 to 1 that looks random, by Wang's integer hash. */
function hashUnit(n: number): number {
  let hash = n ^ 61 ^ (n >>> 16);
  hash = Math.imul(hash, 9);
  hash ^= hash >>> 4;
  hash = Math.imul(hash, 668265261);
  hash ^= hash >>> 15;
  return (hash >>> 0) / 0xffffffff;
}
