import { type Curve, type GlareTimings, progressOf } from "./glare-timings";

const GRID_STEP = 8;
const LENS_CELLS = 5;
const LENS_LEVELS = 4;
const SHEEN_WIDTH = 0.16;
const LIGHT_SPREAD = 0.17;
const RIPPLE_TRAVEL = 1.5;
const RIPPLE_WIDTH = 16;
const NUDGE = 4;
const RESTING_RADIUS = 0.75;
const LARGEST_RADIUS = 3;
/** Of both axes, at which a dot counts as tilted all the way. */
const WHOLE_TILT = Math.sin((4 * Math.PI) / 180);

export type Point = Readonly<{ x: number; y: number }>;

/** One dot of the card. `lens` is how far the pointer has swollen it, on its way from one level to another. */
export type GlareDot = Point & {
  readonly period: number;
  readonly phase: number;
  /** How late it pops in. */
  readonly turn: number;
  lens: Readonly<{ from: number; to: number; since: number; curve: Curve }>;
};

/** What all dots have in common in one frame. Lengths are in the card's own units, times in milliseconds. */
export type GlareFrame = Readonly<{
  now: number;
  size: number;
  /** The side on which reading starts. */
  leading: number;
  /** Since the card was first seen. */
  shown: number;
  /** The sine of the card's angle about each axis. */
  tip: Point;
  sheenAt: number;
  lights: readonly Point[];
  ripples: readonly (Point & Readonly<{ at: number }>)[];
  pointer: Point | undefined;
}>;

export function layOutDots(
  size: number,
  leading: number,
  { breath, lift, curves }: GlareTimings,
): GlareDot[] {
  const side = Math.floor(size / GRID_STEP);
  const margin = (size - (side - 1) * GRID_STEP) / 2;
  return Array.from({ length: side * side }, (_, index) => {
    const x = margin + (index % side) * GRID_STEP;
    const y = margin + Math.floor(index / side) * GRID_STEP;
    return {
      x,
      y,
      period: breath * (1 + Math.random()),
      phase: Math.random() * 2 * Math.PI,
      turn: (Math.hypot(x - leading, y - size) / (size * Math.SQRT2)) * lift,
      lens: { from: 0, to: 0, since: 0, curve: curves.settle },
    };
  });
}

/** The place, size and strength of a dot. Moves its lens on. */
export function litDot(dot: GlareDot, frame: GlareFrame, timings: GlareTimings) {
  const { size, shown, tip } = frame;
  const { shine, lens } = dotShine(dot, frame, timings);
  const age = shown - dot.turn;
  const grown = timings.curves.pop(progressOf(age, timings.pop));
  const fallen = timings.curves.drop(progressOf(age, timings.drop));
  const center = size / 2;
  const facing = (-(dot.x - center) * tip.y + (dot.y - center) * tip.x) / (center * WHOLE_TILT);
  const scale = (0.5 + 1.5 * shine) * (1 + 0.8 * lens) * Math.max(0.25, 1 + 0.6 * facing) * grown;
  return {
    x: dot.x,
    y: dot.y - NUDGE * (1 - fallen),
    radius: Math.min(LARGEST_RADIUS, RESTING_RADIUS * scale),
    alpha: 0.28 + 0.72 * shine,
  };
}

export function restingDot({ x, y }: GlareDot) {
  return { x, y, radius: RESTING_RADIUS, alpha: 0.424 };
}

/** The strongest of all lights that fall on a dot. */
function dotShine(dot: GlareDot, frame: GlareFrame, { raise, mark, curves }: GlareTimings) {
  const { now, size, leading, sheenAt, lights, ripples } = frame;
  const distanceTo = ({ x, y }: Point) => Math.hypot(dot.x - x, dot.y - y);
  const lens = lensLevel(dot, frame, raise, curves);
  const twinkle = 0.4 * (0.5 + 0.5 * Math.sin((2 * Math.PI * now) / dot.period + dot.phase));
  const diagonal = (Math.abs(dot.x - leading) + dot.y) / (2 * size);
  const sheen = 0.75 * Math.cos((Math.min(1, Math.abs(diagonal - sheenAt) / SHEEN_WIDTH) * Math.PI) / 2);
  const lit = lights.map((at) => 0.85 * Math.exp(-(distanceTo(at) ** 2) / (2 * (LIGHT_SPREAD * size) ** 2)));
  const rippled = ripples.map((ripple) => {
    const progress = progressOf(now - ripple.at, mark);
    const ring = curves.settle(progress) * RIPPLE_TRAVEL * size;
    return (1 - progress) * Math.max(0, 1 - Math.abs(distanceTo(ripple) - ring) / RIPPLE_WIDTH);
  });
  return { lens, shine: Math.min(1, Math.max(twinkle, sheen, lens, ...lit, ...rippled)) };
}

function lensLevel(
  dot: GlareDot,
  { pointer, now }: GlareFrame,
  raise: number,
  curves: GlareTimings["curves"],
) {
  const cells = pointer ? Math.hypot(dot.x - pointer.x, dot.y - pointer.y) / GRID_STEP : LENS_CELLS;
  const target = Math.round(LENS_LEVELS * Math.max(0, 1 - cells / LENS_CELLS)) / LENS_LEVELS;
  const levelNow = () => {
    const { from, to, since, curve } = dot.lens;
    return from + (to - from) * curve(progressOf(now - since, raise));
  };
  if (target !== dot.lens.to) {
    const curve = target > dot.lens.to ? curves.settle : curves.rebound;
    dot.lens = { from: levelNow(), to: target, since: now, curve };
  }
  return levelNow();
}
