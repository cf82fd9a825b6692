/*
 * Checks height, slope and light before, halfway through and after their rises.
 */
import { expect, test } from "vitest";
import { afternoonAt, groundAt, groundSlope } from "./weather";

test("the ground is flat under the front row, and rises to the back row", () => {
  expect([0, -0.75, -1.25, -1.75, -2.1].map(groundAt)).toEqual([0, 0, expect.closeTo(0.275), 0.55, 0.55]);
  expect([0, -1.25, -2.1].map(groundSlope)).toEqual([0, expect.closeTo(0.825), 0]);
});

test("the afternoon comes slowly after 25 minutes, and stays", () => {
  // 2550 seconds are 42.5 minutes, halfway between 25 and 60, so the light stands at 0.5.
  expect([0, 1500, 2550, 3600, 9000].map(afternoonAt)).toEqual([0, 0, 0.5, 1, 1]);
});
