/*
 * Pins down where people stand for a given number of them, the shape of the ground and the path,
 * and who gets which place. The expected numbers follow from the constants for spacing, bank and
 * path, so changing those means changing these.
 */
import { expect, test } from "vitest";
import { assignPlaces, FIRE_SPOT, groundHeight, pathX, placesFor } from "./places";

const rounded = (count: number) =>
  placesFor(count).map(({ x, y, z }) => [x, y, z].map((part) => expect.closeTo(part, 2)));

// With three people one stands on the bank, moved half a step aside from the flames: x = 0.5 *
// 1.725 = 0.8625 and z = -1.8 + 0.035 * 0.8625 ** 2 = -1.774.
test.each([
  [0, []],
  [1, [[-1.5, 0.09, 0.32]]],
  [
    3,
    [
      [0.8625, 1, -1.774],
      [-1.5, 0.09, 0.32],
      [1.5, 0.09, 0.32],
    ],
  ],
  [
    5,
    [
      [-0.8625, 1, -1.774],
      [0.8625, 1, -1.774],
      [-3, 0.002, 0.65],
      [-1.5, 0.09, 0.32],
      [1.5, 0.09, 0.32],
    ],
  ],
])("%i people stand around the fire, and nobody behind its flames", (count, expected) => {
  // The rounded places hold the `closeTo` matchers, so they go on the side that is compared
  // against.
  expect(expected).toEqual(rounded(count));
});

test.each([6, 12, 20])("in a narrow window %i people stand close, and nobody before another", (count) => {
  const places = placesFor(count, true);
  expect(places).toHaveLength(count);
  expect(Math.max(...places.map(({ x }) => Math.abs(x)))).toBeLessThan(0.25 * count + 1);
  for (const [index, one] of places.entries()) {
    for (const other of places.slice(0, index)) {
      // Two may share a column if one stands clearly higher, as on the bank.
      expect(Math.abs(one.x - other.x) > 0.4 || Math.abs(one.y - other.y) > 0.4).toBe(true);
    }
  }
});

test("the ground is flat but for the bank, and the path leaves it to the right", () => {
  expect([groundHeight(0, -1.8), groundHeight(0, 0.7), groundHeight(12, -1.8)]).toEqual([1, 0, 0]);
  expect(groundHeight(FIRE_SPOT.x, FIRE_SPOT.z)).toBeCloseTo(0.051, 3);
  expect(pathX(1, FIRE_SPOT)).toBe(0);
  expect(pathX(-20, FIRE_SPOT)).toBeGreaterThan(4);
});

test("people keep the places nearest to them when others come and go", () => {
  const xs = (ids: readonly string[], standing: readonly (readonly [string, number])[]) => {
    const previous = new Map(standing.map(([id, x]) => [id, { x, z: 0.32 }]));
    const assigned = assignPlaces(ids, placesFor(ids.length), previous);
    return ids.map((id) => assigned.get(id)?.x.toFixed(2));
  };
  const pair = [
    ["ana", -1.5],
    ["ben", 1.5],
  ] as const;
  // Though listed first, the newcomer only gets what the other two leave: the place on the bank.
  expect(xs(["cleo", "ana", "ben"], pair)).toEqual(["0.86", "-1.50", "1.50"]);
  // Who stands furthest out chooses first.
  expect(xs(["cleo", "ana"], [...pair, ["cleo", -3]])).toEqual(["-1.50", "1.50"]);
});
