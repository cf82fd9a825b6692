/** In mark units: neighbours at rest are 1 apart, and the drawing reaches 2.3 from its middle. */
export type MarkDot = Readonly<{ x: number; y: number; radius: number }>;
export type MarkLayout = readonly MarkDot[];

/** How far each row is from the middle line. */
export const ROW_OFFSET = Math.sqrt(3) / 4;
export const REST_RADIUS = 0.48;
/** A circle is drawn large and scaled down, since a tiny one would be drawn with corners. */
export const CIRCLE_RADIUS = 100;

export const MARK_REST_DOTS = [
  { x: -1, y: -ROW_OFFSET, radius: REST_RADIUS },
  { x: 0, y: -ROW_OFFSET, radius: REST_RADIUS },
  { x: 1, y: -ROW_OFFSET, radius: REST_RADIUS },
  { x: -0.5, y: ROW_OFFSET, radius: REST_RADIUS },
  { x: 0.5, y: ROW_OFFSET, radius: REST_RADIUS },
] as const satisfies MarkLayout;

/** A drawing has a sixth circle, which only the wave shows. */
export const MARK_REST_CIRCLES: MarkLayout = [...MARK_REST_DOTS, { x: 1.5, y: ROW_OFFSET, radius: 0 }];

const SAMPLES_PER_SECOND = 100;

/** A dot that only one of the layouts has grows or shrinks in its place. */
export function mixMarkDots(from: MarkLayout, to: MarkLayout, share: number): MarkLayout {
  return (from.length > to.length ? from : to).map((dot, index) => {
    const unseen = { ...dot, radius: 0 };
    return mixDot(from[index] ?? unseen, to[index] ?? unseen, share);
  });
}

export function mixDot(from: MarkDot, to: MarkDot, share: number): MarkDot {
  return {
    x: from.x + (to.x - from.x) * share,
    y: from.y + (to.y - from.y) * share,
    radius: from.radius + (to.radius - from.radius) * share,
  };
}

/** The layouts from one time to another, both included. */
export function sampleMarkFrames(
  dotsAt: (time: number) => MarkLayout,
  from: number,
  to: number,
): MarkLayout[] {
  const steps = Math.max(1, Math.ceil((to - from) * SAMPLES_PER_SECOND - 1e-6));
  return Array.from({ length: steps + 1 }, (_, step) => dotsAt(from + ((to - from) * step) / steps));
}

/** Moves one circle evenly from each transform to the next. */
export type CircleKeyframes = Readonly<{ transform: string[]; offset: number[] }>;

/** For each circle of a drawing, how it passes through the layouts. */
export function markKeyframes(layouts: readonly MarkLayout[]): CircleKeyframes[] {
  return MARK_REST_CIRCLES.map((_, index) => {
    const turns = turnsOf(layouts.map((layout) => circleOf(layout, index)));
    return {
      transform: turns.map(({ dot }) => styleTransform(dot)),
      offset: turns.map(({ step }) => step / (layouts.length - 1)),
    };
  });
}

type Turn = Readonly<{ dot: MarkDot; step: number }>;

/** Less than a fifth of a pixel in the largest mark. */
const UNSEEN_DISTANCE = 0.004;

/**
 * The first dot, the last, and those between them that aren't on a straight way. The browser reads every keyframe
 * again for each mark that begins to move, within the frame that shows why it does.
 */
function turnsOf(dots: readonly MarkDot[]): Turn[] {
  const turns: Turn[] = [];
  let passed: Turn[] = [];
  dots.forEach((dot, step) => {
    const next = { dot, step };
    const last = turns.at(-1);
    if (!last || passed.some((turn) => !isOnWay(turn, last, next))) {
      turns.push(passed.at(-1) ?? next);
      passed = [];
    }
    if (step > 0) passed.push(next);
  });
  return [...turns, ...passed.slice(-1)];
}

function isOnWay({ dot, step }: Turn, from: Turn, to: Turn): boolean {
  const { x, y, radius } = mixDot(from.dot, to.dot, (step - from.step) / (to.step - from.step));
  return Math.hypot(dot.x - x, dot.y - y, dot.radius - radius) < UNSEEN_DISTANCE;
}

export function circleOf(layout: MarkLayout, index: number): MarkDot {
  return layout[index] ?? { x: 0, y: 0, radius: 0 };
}

export function attributeTransform({ x, y, radius }: MarkDot): string {
  return `translate(${rounded(x)} ${rounded(y)}) scale(${scaleOf(radius)})`;
}

function styleTransform({ x, y, radius }: MarkDot): string {
  return `translate(${rounded(x)}px, ${rounded(y)}px) scale(${scaleOf(radius)})`;
}

function scaleOf(radius: number): number {
  return rounded(Math.max(0, radius) / CIRCLE_RADIUS);
}

function rounded(value: number): number {
  return Math.round(value * 1e6) / 1e6;
}
