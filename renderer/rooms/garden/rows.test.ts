/*
 * Checks the garden's rows, who gets which place in them and where the frog sits. The expected
 * numbers rest on the 1.6 between plants in `rows.ts`, so the two change together.
 */
import { expect, test } from "vitest";
import { assignGardenPlaces, frogSpot, layoutGardenRows } from "./rows";

const WIDE = 2.1;
const NARROW = 0.8;

test.each<[count: number, aspect: number, rows: number[][]]>([
  [1, NARROW, [[0]]],
  [4, WIDE, [[-1.5, -0.5, 0.5, 1.5]]],
  [
    5,
    WIDE,
    [
      [-0.5, 0.5],
      [-1, 0, 1],
    ],
  ],
  [
    6,
    WIDE,
    [
      [-0.5, 0.5, 1.5],
      [-1, 0, 1],
    ],
  ],
  [
    12,
    NARROW,
    [
      [-1.5, -0.5, 0.5, 1.5],
      [-1, 0, 1, 2],
      [-1.5, -0.5, 0.5, 1.5],
    ],
  ],
])("%i plants stand in rows that don't hide each other, also in a picture of %f", (count, aspect, rows) => {
  const places = layoutGardenRows(count, aspect);
  const depths = [...new Set(places.map(({ z }) => z))];
  const apart = 1.6;
  // The matchers sit on the computed side, so that dividing by 1.6 may leave a rounding error.
  const across = depths.map((depth) =>
    places.filter(({ z }) => z === depth).map(({ x }) => expect.closeTo(x / apart, 6)),
  );
  expect(rows).toEqual(across);
  expect(depths).toEqual(depths.toSorted((a, b) => a - b));
});

test("people keep their places as far as others leave them", () => {
  const places = layoutGardenRows(3, WIDE);
  // Ana is 0.4 from 1.6 and Bo 0.1 from 0, which leaves -1.6 to the newcomer although that id
  // comes first.
  const standing = new Map([
    ["ana", { x: 2, z: 0 }],
    ["bo", { x: 0.1, z: 0 }],
  ]);
  const assigned = assignGardenPlaces(["newcomer", "bo", "ana"], places, standing);
  expect(["newcomer", "bo", "ana"].map((id) => assigned.get(id)?.x)).toEqual([-1.6, 0, 1.6]);
});

test("the frog finds a gap before the front row", () => {
  // A lone plant at 0 gets an imagined neighbour at -1.6, hence -0.8.
  expect(frogSpot(layoutGardenRows(1, WIDE))?.x).toBe(-0.8);
  expect(frogSpot(layoutGardenRows(2, WIDE))?.x).toBe(0);
  expect(frogSpot([])).toBeUndefined();
});
