/*
 * Checks the easing curve and its integral, the clock, at chosen times around a change that takes
 * 0.9 seconds.
 */
import { expect, test } from "vitest";
import { EasedLevel } from "./eased-level";

test("the level eases to its target while the clock gathers speed", () => {
  const rising = new EasedLevel().changing(1, 10);
  // 10.45 is halfway through the 0.9 seconds, where the curve gives 0.5² × (3 − 1) = 0.5.
  expect([9, 10.45, 12].map((time) => rising.value(time))).toEqual([0, expect.closeTo(0.5), 1]);
  // A full rise adds half its duration to the clock, 0.9 × 0.5 = 0.45, and a second at level 1
  // then adds 1.
  expect([9, 10.9, 11.9].map((time) => rising.playbackElapsed(time))).toEqual([
    0,
    expect.closeTo(0.45),
    expect.closeTo(1.45),
  ]);
  expect([10.5, 11].map((time) => rising.isSettled(time))).toEqual([false, true]);
  expect(rising.changing(1, 10.5)).toBe(rising);
});

test("turning round midway makes neither the level nor the clock jump", () => {
  const falling = new EasedLevel(1).changing(0, 5);
  const rising = falling.changing(1, 5.4);
  expect(rising.value(5.4)).toBe(falling.value(5.4));
  expect(rising.playbackElapsed(5.4)).toBe(falling.playbackElapsed(5.4));
  expect(rising.playbackElapsed(5.4)).toBeGreaterThan(5);
});

test("at rest the clock stands, and starts over with the next rise", () => {
  const stopped = new EasedLevel(1).changing(0, 5);
  // The fall began at a reading of 5 and added 0.45. With a target of 0, the time after it adds
  // nothing.
  expect(stopped.playbackElapsed(60)).toBeCloseTo(5.45);
  expect(stopped.changing(1, 60).playbackElapsed(60)).toBe(0);
});
