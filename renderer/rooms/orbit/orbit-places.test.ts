import { expect, test } from "vitest";
import { orbitPlaces } from "./orbit-places";

test("one person floats in the middle, and a few in an arc", () => {
  expect(orbitPlaces(0)).toEqual([]);
  expect(orbitPlaces(1)).toEqual([{ across: 0, down: 0.36, depth: 17 }]);
  expect(orbitPlaces(2).map(({ across }) => across)).toEqual([-0.32, 0.32]);
  expect(orbitPlaces(3).map(({ across }) => across)).toEqual([-0.64, 0, 0.64]);
});

test.each([4, 5, 12, 24])(
  "half of a crew of %i floats higher and farther, and the others in its gaps",
  (count) => {
    const places = orbitPlaces(count);
    const back = places.slice(0, Math.ceil(count / 2));
    const front = places.slice(back.length);
    expect(places).toHaveLength(count);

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

test("four people have the front pair in the middle and at the left", () => {
  const [, , middle, left] = orbitPlaces(4);
  expect(middle?.across).toBeCloseTo(0, 1);
  expect(left?.across).toBeLessThan(-0.8);
});
