/*
 * Checks a descent's speeds, bend limits and restart on a path of seven units, whose bends run
 * from 2 to 5.
 */
import { expect, test } from "vitest";
import { createDescent } from "./crooked-cars";

test("cars creep through the bends, and start again at the top", () => {
  const descent = createDescent([
    [0, 0],
    [1, 0],
    [2, 0],
    [2, 3],
    [3, 3],
    [4, 3],
  ]);
  const drivenFrom = (time: number): number => descent.distanceAt(time + 1) - descent.distanceAt(time);
  const [approach, bends] = [drivenFrom(0), drivenFrom(descent.loopS / 2)];
  expect(bends).toBeLessThan(approach / 2);
  expect([1, 2, 4.9, 5.1].map(descent.isInBends)).toEqual([false, true, true, false]);
  // The bends are three units long, and two lie before and after them.
  expect(descent.loopS).toBeCloseTo(4 / approach + 3 / bends);
  // Just before the loop ends a car is almost at 7; one second into the next it has driven one
  // second's approach from the top.
  expect(descent.distanceAt(descent.loopS - 0.01)).toBeGreaterThan(6.9);
  expect(descent.distanceAt(descent.loopS + 1)).toBeCloseTo(approach);
});
