/*
 * Checks `orbitPlaces` by the rules a crew has to keep on the screen: order, distance between
 * helmets and room at the edges. Exact numbers appear only where no jitter enters, so the jitter
 * can change within those limits.
 */
import { expect, test } from "vitest";
import { orbitPlaces } from "./orbit-places";

test("one person floats in the middle, and a few in an arc", () => {
  expect(orbitPlaces(0, false)).toEqual([]);
  expect(orbitPlaces(1, false)).toEqual([{ across: 0, down: 0.36, depth: 17 }]);
  // The spread is 0.32 for each person after the first, so two stand at 0.32 and three at 0.64
  // from the middle.
  expect(orbitPlaces(2, false).map(({ across }) => across)).toEqual([-0.32, 0.32]);
  expect(orbitPlaces(3, false).map(({ across }) => across)).toEqual([-0.64, 0, 0.64]);
});

test.each([4, 5, 12])(
  "half of a crew of %i floats higher and farther, and the others in its gaps",
  (count) => {
    const places = orbitPlaces(count, false);
    // An odd one goes to the back: 5 gives three behind and two in front.
    const back = places.slice(0, Math.ceil(count / 2));
    const front = places.slice(back.length);
    expect(places).toHaveLength(count);

    // A smaller `down` is higher on the screen.
    expect(Math.max(...back.map(({ down }) => down))).toBeLessThan(
      Math.min(...front.map(({ down }) => down)),
    );
    expect(Math.min(...back.map(({ depth }) => depth))).toBeGreaterThan(
      Math.max(...front.map(({ depth }) => depth)),
    );
    expect(back.map(({ across }) => across)).toEqual(back.map(({ across }) => across).sort((a, b) => a - b));
    const apart = front.flatMap((one) => back.map((other) => Math.abs(one.across - other.across)));
    expect(Math.min(...apart)).toBeGreaterThan(0.01);
    for (const { across } of places) expect(Math.abs(across)).toBeLessThan(0.93);
    // A helmet is so wide in the call's usual window.
    for (const row of [back, front]) {
      const line = row.map(({ across }) => across).sort((a, b) => a - b);
      for (const [index, across] of line.slice(1).entries()) {
        expect(across - (line[index] ?? 0)).toBeGreaterThan(0.12);
      }
    }
  },
);

// The back pair leaves one gap, at 0. The next places, -0.84 and 0.84, are equally near, and the
// tie goes to the left.
test("four people have the front pair in the middle and at the left", () => {
  const [, , middle, left] = orbitPlaces(4, false);
  expect(middle?.across).toBeCloseTo(0, 1);
  expect(left?.across).toBeLessThan(-0.8);
});

test.each([
  [24, false],
  [13, false],
  [5, true],
  [12, true],
  [20, true],
])("no helmet of a crew of %i is before another, in a narrow window: %s", (count, isNarrow) => {
  const places = orbitPlaces(count, isNarrow);
  expect(places).toHaveLength(count);
  for (const [index, one] of places.entries()) {
    expect(Math.abs(one.across)).toBeLessThan(0.93);
    // Looking only at earlier places compares each pair once.
    for (const other of places.slice(0, index)) {
      const isAside = Math.abs(one.across - other.across) > (isNarrow ? 0.4 : 0.2);
      expect(isAside || Math.abs(one.down - other.down) > 0.1).toBe(true);
    }
  }
});
