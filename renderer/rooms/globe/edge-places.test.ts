/*
 * Checks that faces at the globe's edge move apart, while those that stand firm keep their
 * bearing.
 */
import { expect, test } from "vitest";
import { type EdgePlace, spreadAlongEdge } from "./edge-places";

const behind = (bearing: number): EdgePlace => ({ bearing, standsFirm: false });
const firm = (bearing: number): EdgePlace => ({ bearing, standsFirm: true });

// Bearings wrap at pi: 3 + 0.35 is 3.35, which becomes -2.93.
test.each([
  ["some who live in one city", [behind(3), behind(3), behind(3)], [3, 2.65, -2.93]],
  ["two on both sides of where bearings begin", [behind(-3.1), behind(3.1)], [-3.1, 2.83]],
  ["one behind a crowd", [behind(1.1), firm(1), firm(1.2), firm(0.9)], [1.55, 1, 1.2, 0.9]],
  ["whoever has room", [behind(-2), behind(2), firm(0)], [-2, 2, 0]],
])("the globe's edge shows %s beside the others", (_, places, bearings) => {
  // Changes the bearings in place, so the same array is read afterwards.
  spreadAlongEdge(places, 0.35);
  expect(places.map(({ bearing }) => Number(bearing.toFixed(2)))).toEqual(bearings);
});

test("the globe's edge has room for any crowd", () => {
  const places = Array.from({ length: 24 }, () => behind(0));
  // 24 gaps of 0.35 make 8.4, more than the 6.28 of a full circle, so the gaps have to shrink.
  spreadAlongEdge(places, 0.35);
  const bearings = places.map(({ bearing }) => bearing).sort((a, b) => a - b);
  for (const [index, bearing] of bearings.entries()) {
    expect(bearing - (bearings[index - 1] ?? -9)).toBeGreaterThan(0.12);
  }
});
