/*
 * Computes where a mark's dots stand in each pose, from nothing but the time within a loop. A
 * caller asks either for one moment, where the time is wrapped into the loop first, or for a whole
 * loop as browser keyframes, which are sampled once per motion and then kept. Both ways read the
 * same table of motions, so a scripted transition can meet the loop that the browser plays. Each
 * motion must end on the picture it began with, though single dots may have changed places.
 */
import {
  type CircleKeyframes,
  MARK_REST_CIRCLES,
  MARK_REST_DOTS,
  type MarkDot,
  type MarkLayout,
  markKeyframes,
  mixDot,
  REST_RADIUS,
  ROW_OFFSET,
  sampleMarkFrames,
} from "./mark-dots";
import { clampToUnit, easeSharply, easeStrongly } from "./mark-easings";

export type MarkMotion = keyof typeof MARK_MOTIONS;
export type MarkPose = MarkMotion | "still";

/** Each gives its dots at a time within its loop. */
export const MARK_MOTIONS = {
  breathe: { loopSeconds: 2.1, dotsAt: breathe },
  ripple: { loopSeconds: 0.84, dotsAt: ripple },
  wave: { loopSeconds: 1, dotsAt: wave },
  orbit: { loopSeconds: 1.52, dotsAt: orbit },
  fold: { loopSeconds: 1.55, dotsAt: fold },
  tumble: { loopSeconds: 2.1, dotsAt: tumble },
  reply: { loopSeconds: 1.2, dotsAt: reply },
} as const;

/**
 * Breathe and reply are left out, so `work` never picks them.
 */
export const MARK_WORK_MOTIONS: readonly MarkMotion[] = ["tumble", "fold", "orbit", "wave", "ripple"];

type CallState = Readonly<{ connecting: boolean; speaking: boolean; working: boolean; muted: boolean }>;

/** For the assistant's tile in a call. */
export function callMarkPose({ connecting, speaking, working, muted }: CallState): MarkPose {
  // The order is the priority: a call that is connecting and speaking ripples, and `muted` counts
  // only when the other three are false.
  if (connecting) return "ripple";
  if (speaking) return "wave";
  if (working) return "reply";
  return muted ? "still" : "fold";
}

export function markLoopSeconds(motion: MarkMotion): number {
  return MARK_MOTIONS[motion].loopSeconds;
}

/** A reply goes by the clock's `time`, so that all replies move in step; the others by the seconds `elapsed`. */
export function markDotsAt(pose: MarkPose, time: number, elapsed: number, isReduced: boolean): MarkLayout {
  if (pose === "still") return MARK_REST_DOTS;
  if (isReduced) return pose === "reply" ? replyWithLifts(() => 0) : MARK_REST_DOTS;
  const { loopSeconds, dotsAt } = MARK_MOTIONS[pose];
  // A remainder keeps the sign of a negative time, so times before the start are held at 0, the
  // loop's first picture.
  return dotsAt(Math.max(0, pose === "reply" ? time : elapsed) % loopSeconds, loopSeconds);
}

const loopKeyframes = new Map<MarkMotion, CircleKeyframes[]>();

export function markPoseKeyframes(motion: MarkMotion): CircleKeyframes[] {
  const { loopSeconds, dotsAt } = MARK_MOTIONS[motion];
  // The time isn't wrapped here, so the last sample is the true end of the loop. Wrapped to 0, it
  // would send dots that have changed places back across the mark in the last keyframe.
  const keyframes =
    loopKeyframes.get(motion) ??
    markKeyframes(sampleMarkFrames((time) => dotsAt(time, loopSeconds), 0, loopSeconds));
  loopKeyframes.set(motion, keyframes);
  return keyframes;
}

const [TOP_LEFT, TOP_MIDDLE, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT] = MARK_REST_DOTS;

/** Each dot ends on another's place, so a loop ends on the picture that it began with. */
const EXCHANGES = [
  { from: TOP_LEFT, to: BOTTOM_LEFT, bend: { x: 0, y: 0 }, delay: 0.02 },
  { from: TOP_MIDDLE, to: TOP_LEFT, bend: { x: -0.5, y: -ROW_OFFSET }, delay: 0 },
  { from: TOP_RIGHT, to: TOP_MIDDLE, bend: { x: 0, y: 0.35 }, delay: 0.03 },
  { from: BOTTOM_LEFT, to: BOTTOM_RIGHT, bend: { x: 0, y: -0.1 }, delay: 0.055 },
  { from: BOTTOM_RIGHT, to: TOP_RIGHT, bend: { x: -0.2, y: 0 }, delay: 0.075 },
] as const;

function tumble(time: number): MarkLayout {
  // The move runs from 0.12 to 1.02 seconds. The easing clamps on both sides, so the dots stand
  // still for the rest of the 2.1 seconds.
  const share = easeStrongly((time - 0.12) / 0.9);
  return EXCHANGES.map(({ from, to }) => mixDot(from, to, share));
}

function fold(time: number): MarkLayout {
  return EXCHANGES.map(({ from, to, bend, delay }) => {
    const share = easeSharply((time - 0.1 - delay) / 0.46);
    const control = { ...bend, radius: REST_RADIUS };
    // Mixing two mixes gives a quadratic curve that is pulled towards `control` without reaching
    // it. Halfway, the first dot weighs its start and end a quarter each and the control half,
    // which puts it at x -0.375, y 0.
    return mixDot(mixDot(from, control, share), mixDot(control, to, share), share);
  });
}

const ORBIT_DELAYS = [0, 0, 0.135, 0.045, 0.09];

function orbit(time: number): MarkLayout {
  return MARK_REST_DOTS.map((dot, index) => {
    // This compares identity, so both names must refer to the same object. The other four dots are
    // all exactly 1 away from this one, which is why a circle of radius 1 starts and ends on their
    // places.
    if (dot === TOP_MIDDLE) return dot;
    const turn = easeStrongly((time - 0.04 - (ORBIT_DELAYS[index] ?? 0)) / 0.9);
    const angle = Math.atan2(dot.y - TOP_MIDDLE.y, dot.x - TOP_MIDDLE.x) + turn * 2 * Math.PI;
    return { x: TOP_MIDDLE.x + Math.cos(angle), y: TOP_MIDDLE.y + Math.sin(angle), radius: REST_RADIUS };
  });
}

/** The rows slide half a step and swap heights; a dot grows in at one edge as another shrinks out at the other. */
function wave(time: number): MarkLayout {
  const share = easeStrongly((time - 0.15) / 0.7);
  const height = ROW_OFFSET * Math.cos(Math.PI * share);
  return MARK_REST_CIRCLES.map((_, index) => {
    const isBottom = index >= 3;
    // At share 0 the bottom dots are at -1.5, -0.5 and 0.5, the first of them unseen; at share 1
    // they are at -1, 0 and 1 in the top row. The radius fades over the last half unit: at 1.25 it
    // is half.
    const x = (index % 3) - (isBottom ? 1.5 : 1) + 0.5 * share;
    return { x, y: isBottom ? height : -height, radius: REST_RADIUS * clampToUnit((1.5 - Math.abs(x)) * 2) };
  });
}

const RIPPLE_RANKS = [0, 1, 3, 4, 2];

function ripple(time: number, loopSeconds: number): MarkLayout {
  return MARK_REST_DOTS.map((dot, index) => {
    // Each rank starts a fifth of the loop, 0.168 seconds, after the one before. Adding a whole
    // loop keeps the remainder from going negative. A dot grows until 0.24, stays full until 0.34
    // and is gone from 0.58.
    const phase = (time + loopSeconds - ((RIPPLE_RANKS[index] ?? 0) * loopSeconds) / 5) % loopSeconds;
    return { ...dot, radius: REST_RADIUS * (easeSharply(phase / 0.24) - easeSharply((phase - 0.34) / 0.24)) };
  });
}

const SCATTERED = centred([
  { x: -1.55, y: -1.17, radius: 0.98 },
  { x: -0.18, y: -ROW_OFFSET, radius: 0.48 },
  { x: 0.5, y: -0.03, radius: 0.24 },
  { x: -0.98, y: 0.39, radius: 0.62 },
  { x: 0.02, y: ROW_OFFSET, radius: 0.36 },
]);
/**
 * Left and right partners trade indices before x is negated, so a dot on the left stays on the
 * left and only takes its partner's height and size.
 */
const MIRRORED = [2, 1, 0, 4, 3].flatMap((at) => SCATTERED[at] ?? []).map((dot) => ({ ...dot, x: -dot.x }));

/** From the scattered layout through the rest layout to its mirror image, and back. */
function breathe(time: number, loopSeconds: number): MarkLayout {
  const swing = Math.cos((2 * Math.PI * time) / loopSeconds);
  // These weights are 1 and 0 at a swing of 1, both 0 at a swing of 0, and 0 and 1 at -1, so the
  // curve passes exactly through all three layouts.
  const [toScattered, toMirrored] = [(swing ** 2 + swing) / 2, (swing ** 2 - swing) / 2];
  return MARK_REST_DOTS.map((rest, index) => {
    const [scattered = rest, mirrored = rest] = [SCATTERED[index], MIRRORED[index]];
    const moved = (key: keyof MarkDot) =>
      rest[key] + (scattered[key] - rest[key]) * toScattered + (mirrored[key] - rest[key]) * toMirrored;
    return { x: moved("x"), y: moved("y"), radius: moved("radius") };
  });
}

function centred(dots: MarkLayout): MarkLayout {
  // The middle of the outer edges, radii included, not of the dots' centres.
  const middle = (axis: "x" | "y") =>
    (Math.min(...dots.map((dot) => dot[axis] - dot.radius)) +
      Math.max(...dots.map((dot) => dot[axis] + dot.radius))) /
    2;
  return dots.map(({ x, y, radius }) => ({ x: x - middle("x"), y: y - middle("y"), radius }));
}

function reply(time: number, loopSeconds: number): MarkLayout {
  return replyWithLifts((index) => {
    // Each dot follows its left neighbour by 0.14 seconds. Its lift lasts 0.48 seconds and peaks
    // at 0.24, where y is -0.35, which is upwards in SVG, and the radius 0.43.
    const phase = (time + loopSeconds - 0.14 * index) % loopSeconds;
    return phase < 0.48 ? Math.sin((phase / 0.48) * Math.PI) ** 2 : 0;
  });
}

/** Three dots in a row. The other two wait unseen between them, to grow from there into the next pose. */
function replyWithLifts(liftOf: (index: number) => number): MarkLayout {
  const lifted = (index: number) => {
    const lift = liftOf(index);
    return { x: index - 1, y: -0.35 * lift, radius: 0.37 + 0.06 * lift };
  };
  const between = (a: MarkDot, b: MarkDot) => ({ ...mixDot(a, b, 0.5), radius: 0 });
  const [left, middle, right] = [lifted(0), lifted(1), lifted(2)];
  return [left, middle, right, between(left, middle), between(middle, right)];
}
