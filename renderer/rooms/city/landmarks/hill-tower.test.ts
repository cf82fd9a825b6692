/*
 * Samples the floodlight colour just before, within and after its coloured spells, with the home
 * run 50 seconds past, where its orange has ended.
 */
import { expect, test } from "vitest";
import { DEFAULT_UPLIGHT } from "@/renderer/rooms/city/kit/landmark-mesh";
import { floodlightColour } from "./hill-tower";

test("the hill tower's floodlights change in long nights, and turn orange after a home run", () => {
  const orange = floodlightColour(0, 0);
  const seen = [0, 329, 331, 371, 661, 991, 1321].map((night) => floodlightColour(night, 50));
  const [pink, teal] = [seen[4], seen[5]];
  expect(seen).toEqual([DEFAULT_UPLIGHT, DEFAULT_UPLIGHT, orange, DEFAULT_UPLIGHT, pink, teal, orange]);
  expect(new Set([DEFAULT_UPLIGHT, orange, pink, teal]).size).toBe(4);
  // One second less, and orange overrides the pink due at 661.
  expect(floodlightColour(661, 49)).toBe(orange);
});
