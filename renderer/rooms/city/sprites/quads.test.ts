/*
 * Checks the geometry of quads and how they are painted into a ground painter. A mock stands in
 * for the colour function, so its calls show which texels were asked for, and the painter's own
 * texels show what came of it.
 */
import { expect, test, vi } from "vitest";
import { createGroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { GroundPalette } from "@/renderer/rooms/city/ground/ground-palette";
import { insetQuad, paintQuad, type Quad, quadPoint } from "./quads";

const SQUARE: Quad = [
  { x: 1, z: 1 },
  { x: 2, z: 1 },
  { x: 2, z: 2 },
  { x: 1, z: 2 },
];
const SLANTED: Quad = [
  { x: 0.5, z: 1 },
  { x: 1.5, z: 0.5 },
  { x: 2, z: 1.5 },
  { x: 1, z: 2 },
];

/**
 * Sixteen texels a map unit make 256 bytes for each square unit, one for each texel.
 */
const painterOver = (x0: number, z0: number, x1: number, z1: number) =>
  createGroundPainter(
    new Uint8Array((x1 - x0) * (z1 - z0) * 256),
    new GroundPalette(),
    { x0, z0, x1, z1 },
    16,
  );

test("a quad's corners are where u and v end, and an inset goes in along both sides", () => {
  const ends = [
    [0, 0],
    [1, 0],
    [1, 1],
    [0, 1],
  ] as const;
  expect(ends.map(([u, v]) => quadPoint(SLANTED, u, v))).toEqual(SLANTED);
  // The first corner lies 0.5 from the centre on both axes, a distance of 0.707. The step is
  // 0.0707 / 0.707 = 0.1, and 0.1 of 0.5 is the 0.05 asked for.
  expect(insetQuad(SQUARE, 0.05).map(({ x, z }) => [x.toFixed(3), z.toFixed(3)])).toEqual([
    ["1.050", "1.050"],
    ["1.950", "1.050"],
    ["1.950", "1.950"],
    ["1.050", "1.950"],
  ]);
});

test("a slanted quad is painted without a gap, each texel once, and only in the painter's area", () => {
  // Texel column 20 gets no colour, so it has to keep the 0 that the buffer began with.
  const colourAt = vi.fn((_u: number, _v: number, x: number, _z: number) =>
    x === 20 ? undefined : 0xff0000,
  );
  const whole = painterOver(0, 0, 3, 3);
  paintQuad(whole, SLANTED, colourAt);
  const asked = colourAt.mock.calls.map(([, , x, z]) => `${x} ${z}`);
  expect(new Set(asked).size).toBe(asked.length);
  for (let u = 0.05; u < 1; u += 0.05) {
    for (let v = 0.05; v < 1; v += 0.05) {
      const { x, z } = quadPoint(SLANTED, u, v);
      const isLeftOut = Math.floor(x * 16) === 20;
      expect(whole.get(x * 16, z * 16)).toBe(isLeftOut ? 0 : 0xff0000);
    }
  }

  // Forgets the calls but keeps the colours it gives.
  colourAt.mockClear();
  paintQuad(painterOver(1, 1, 2, 2), SLANTED, colourAt);
  // From 1 to 2 map units are texels 16 to 31.
  expect(colourAt.mock.calls.every(([, , x, z]) => x >= 16 && x < 32 && z >= 16 && z < 32)).toBe(true);
  colourAt.mockClear();
  // The quad ends at texel 32 and this area begins at 48, so nothing may be asked.
  paintQuad(painterOver(3, 3, 4, 4), SLANTED, colourAt);
  expect(colourAt).not.toHaveBeenCalled();
});
