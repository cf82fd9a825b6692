/*
 * Checks the mark's motions, its choreography and its palette choice with plain numbers instead of
 * a browser. Times are passed in by hand, and layouts are compared by how they look, since a loop
 * may end with its dots in each other's places.
 */
import { expect, test } from "vitest";
import { createMarkChoreography, type MarkState } from "./mark-choreography";
import { MARK_REST_DOTS, type MarkLayout, sampleMarkFrames } from "./mark-dots";
import { paletteForColor } from "./mark-palette";
import { MARK_MOTIONS, MARK_WORK_MOTIONS, markDotsAt } from "./mark-poses";

const IDLE: MarkState = { isTyping: false, mark: "work", isCall: false, isReduced: false };
const typing = (mark: MarkState["mark"], more?: Partial<MarkState>) => ({
  ...IDLE,
  isTyping: true,
  mark,
  ...more,
});

test.each(Object.entries(MARK_MOTIONS))("%s moves, without a jump at its seam or elsewhere", (_, motion) => {
  const { loopSeconds, dotsAt } = motion;
  // Samples 100 times a second and runs 0.1 seconds past the end, so that the wrap from the last
  // picture to the first is among the steps.
  const steps = stepsOf((time) => dotsAt(time % loopSeconds, loopSeconds), 0, loopSeconds + 0.1);
  expect(Math.max(...steps)).toBeGreaterThan(0.01);
  expect(Math.max(...steps)).toBeLessThan(0.25);
  expect(distance(dotsAt(0, loopSeconds), dotsAt(loopSeconds, loopSeconds))).toBeCloseTo(0, 6);
});

test("work goes through all its motions in each round, and never repeats one", () => {
  const mark = createMarkChoreography();
  const motions = Array.from({ length: 500 }, (_, now) => {
    // The idle state in between is needed: a second identical typing state would return early and
    // keep the motion.
    mark.change(IDLE, now);
    mark.change(typing("work"), now);
    return mark.plan(now, true).loop?.motion;
  });
  expect(motions.filter((motion, at) => motion === motions[at - 1])).toEqual([]);
  // A round has five motions, so places 5 to 9 are exactly the second round.
  expect(motions.slice(5, 10).sort()).toEqual(MARK_WORK_MOTIONS.toSorted());
});

test("a change of pose morphs from what is shown, and jumps under reduced motion", () => {
  const mark = createMarkChoreography();
  mark.change(typing("wave"), 10);
  // The mark's first state is already typing, so its loop counts from 0 instead of 10, and there
  // is nothing to morph from.
  expect(mark.plan(10, true)).toMatchObject({ loop: { motion: "wave", start: 0 }, settlesAt: undefined });
  const shown = mark.dotsAt(10.5);
  mark.change(IDLE, 10.5);
  expect(mark.plan(10.5, true)).toEqual({ resting: MARK_REST_DOTS, settlesAt: 10.95 });
  expect(mark.dotsAt(10.5)).toEqual(shown);

  mark.change(typing("reply", { isReduced: true }), 11);
  const { resting, ...played } = mark.plan(11, true);
  expect(played).toEqual({});
  // A lift of zero gives a height of minus zero, which `toEqual` tells apart from zero.
  expect(resting.filter(({ radius }) => radius > 0).map(({ y }) => Math.abs(y))).toEqual([0, 0, 0]);
});

test("unwatched, a mark holds its pose; watched again, it morphs from there into its loop", () => {
  const mark = createMarkChoreography();
  mark.change(typing("orbit"), 0);
  const held = mark.plan(0.5, false);
  expect(held).toEqual({ resting: markDotsAt("orbit", 0.5, 0.5, false) });
  expect(mark.plan(3, false)).toEqual(held);

  // The morph starts at 7 and takes 0.45 seconds, while the loop still counts from 0 as if it had
  // never been held.
  expect(mark.plan(7, true)).toMatchObject({ loop: { motion: "orbit" }, settlesAt: 7.45 });
  expect(mark.dotsAt(7)).toEqual(held.resting);
  expect(distance(mark.dotsAt(7.4499), markDotsAt("orbit", 7.45, 7.45, false))).toBeCloseTo(0, 3);
});

test("in a call the dots keep their speed into the next motion, which joins its loop without a jump", () => {
  const mark = createMarkChoreography();
  mark.change(typing("wave", { isCall: true }), 0);
  const xAt = (time: number) => mark.dotsAt(time)[0]?.x ?? Number.NaN;
  const speed = (xAt(0.9) - xAt(0.899)) / 0.001;
  expect(speed).toBeGreaterThan(1);

  mark.change(typing("fold", { isCall: true }), 0.9);
  expect((xAt(0.9001) - xAt(0.9)) / 0.0001).toBeCloseTo(speed, 1);
  const { loop, settlesAt = 0, resting } = mark.plan(0.9, true);
  // From 0.9 the dots coast for 0.24 seconds and gather speed for 0.3, which makes 1.44. The
  // loop's start is set at 1.29, so it is 0.15 seconds in when they join it.
  expect(settlesAt).toBeCloseTo(1.44);
  expect(distance(resting, markDotsAt("fold", 0, settlesAt - (loop?.start ?? 0), false))).toBeCloseTo(0, 6);
});

test("a loop’s seam doesn’t count as speed", () => {
  const mark = createMarkChoreography();
  mark.change(typing("wave", { isCall: true }), 0);
  // Half a millisecond past the seam of the one-second wave. Speed is measured over a whole
  // millisecond, so it would span the seam and take the exchange of places for a leap.
  const afterSeam = (mark.plan(0, true).loop?.start ?? 0) + 1.0005;
  mark.change(typing("still", { isCall: true }), afterSeam);
  expect(Math.max(...stepsOf(mark.dotsAt, afterSeam, afterSeam + 0.3))).toBeLessThan(0.25);
});

test.each([
  ["0abdff", "cyan"],
  ["#E4D4BE", "sand"],
  ["#E4D4BF", "original"],
  ["#7c6bd6", "violet"],
  ["#e0407f", "pink"],
  ["#FFF", "original"],
  [undefined, "original"],
])("the palette for %s is %s", (color, hue) => {
  expect(paletteForColor(color)).toBe(hue);
});

function stepsOf(dotsAt: (time: number) => MarkLayout, from: number, to: number): number[] {
  const frames = sampleMarkFrames(dotsAt, from, to);
  return frames.map((frame, at) => distance(frame, frames[at - 1] ?? frame));
}

/** How different two layouts look, whichever dot stands where. */
function distance(a: MarkLayout, b: MarkLayout): number {
  // A dot's gap is to the closest dot of the other layout, or its own radius if vanishing is the
  // smaller change. Both directions count, since a dot may be in only one layout.
  const gaps = (dots: MarkLayout, others: MarkLayout) =>
    dots.map(({ x, y, radius }) =>
      Math.min(radius, ...others.map((other) => Math.hypot(x - other.x, y - other.y, radius - other.radius))),
    );
  return Math.max(...gaps(a, b), ...gaps(b, a));
}
