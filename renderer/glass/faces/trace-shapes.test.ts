/*
 * Draws small pictures from rows of text and checks the traced loops: how they nest, which way
 * they turn and where they lie.
 */
import { expect, test } from "vitest";
import { traceShapes } from "./trace-shapes";

/** A picture's opaque parts, as `#`. */
function draw(rows: readonly string[]): Uint8ClampedArray {
  return new Uint8ClampedArray(
    rows.flatMap((row) => [...row].flatMap((pixel) => [0, 0, 0, pixel === "#" ? 255 : 0])),
  );
}

test("a dot in the hole of a ring is a shape of its own, also at the picture's edge", () => {
  const picture = draw([
    "#######...",
    "#.....#...",
    "#.....#...",
    "#..#..#...",
    "#.....#...",
    "#.....#...",
    "#######...",
    "..........",
    "..........",
    "..........",
  ]);
  const [ring, dot, ...others] = traceShapes(picture, 10);
  expect(others).toEqual([]);
  expect([ring?.holes.length, dot?.holes.length]).toEqual([1, 0]);
  // With y upwards, a loop that runs clockwise has a negative area. A missing loop counts as 0,
  // which fails this check and the next.
  expect(areaOf(ring?.outline)).toBeLessThan(0);
  expect(areaOf(ring?.holes[0])).toBeGreaterThan(0);
  // Halfway from the outermost opaque pixels to those beside them.
  expect(Math.max(...(ring?.outline ?? []).map(({ x }) => x))).toBeCloseTo(0.15);
  // The border lies half a pixel above row 0, among what counts as transparent outside the
  // picture: 0.5 + 0.5 / 10.
  expect(Math.max(...(ring?.outline ?? []).map(({ y }) => y))).toBeCloseTo(0.55);
});

test("two pixels that meet at a corner are one shape only if their middle is opaque", () => {
  const pixels = draw(["....", ".#..", "..#.", "...."]);
  // The cell's alphas add up to 510, which just reaches four times the level of 127.5.
  expect(traceShapes(pixels, 4)).toHaveLength(1);
  // Fainter, they no longer reach each other.
  for (const pixel of [5, 10]) pixels[4 * pixel + 3] = 200;
  // Two alphas of 200 add up to only 400, though each is still inside.
  expect(traceShapes(pixels, 4)).toHaveLength(2);
});

function areaOf(points: readonly Readonly<{ x: number; y: number }>[] = []): number {
  return points.reduce((sum, { x, y }, index) => {
    const next = points[(index + 1) % points.length] ?? { x, y };
    return sum + x * next.y - next.x * y;
  }, 0);
}
