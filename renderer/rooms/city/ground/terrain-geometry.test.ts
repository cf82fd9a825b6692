/*
 * Builds the surface of a made-up landscape, then walks over its triangles once. On the way it
 * counts the triangles at each inner side, checks that each triangle faces up, and compares its
 * height at the grid points within it with the ground. The counts and the covered places are
 * judged after the loop.
 */
import { expect, test } from "vitest";
import { doAtOnce } from "@/renderer/rooms/city/build-stages";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { terrainGeometry } from "./terrain-geometry";

/**
 * 96 cells make 3 × 3 tiles of 32, the largest power of two that divides 96, so sides between
 * tiles are tested too.
 */
const SIDE = 97;

/** A hill beside a plain, a cliff, and sea floor in a corner. */
function heightAt(column: number, row: number): number {
  if (column + row < 30) return -1.5;
  const hill = 20 * Math.exp(-((column - 60) ** 2 + (row - 40) ** 2) / 120);
  return 2 + hill + (column > 80 && row > 70 ? 9 : 0);
}

test("the surface follows the ground without gaps, in far fewer triangles, and leaves the sea out", () => {
  const heights = Float32Array.from({ length: SIDE * SIDE }, (_, place) =>
    heightAt(place % SIDE, Math.floor(place / SIDE)),
  );
  const geometry = doAtOnce(terrainGeometry({ heights, side: SIDE, step: 1 }));
  const positions = geometry.getAttribute("position");
  const index = geometry.index?.array ?? [];
  const corner = (place: number) => {
    const vertex = index[place] ?? 0;
    return { vertex, x: positions.getX(vertex), y: positions.getY(vertex), z: positions.getZ(vertex) };
  };

  const neighbours = new Map<string, number>();
  const covered = new Set<number>();
  for (let first = 0; first < index.length; first += 3) {
    const [a, b, c] = [corner(first), corner(first + 1), corner(first + 2)];
    for (const [from, to] of [
      [a, b],
      [b, c],
      [c, a],
    ] as const) {
      const side = [from.vertex, to.vertex].toSorted((one, other) => one - other).join(" ");
      const isEdge =
        [from, to].every(({ x }) => x === 0 || x === SIDE - 1) ||
        [from, to].every(({ z }) => z === 0 || z === SIDE - 1);
      // A side with both ends in the sea may border a triangle that was left out, so, like one at
      // the grid's edge, it needn't have two.
      const isSea = from.y < 0 && to.y < 0;
      if (!isEdge && !isSea) neighbours.set(side, (neighbours.get(side) ?? 0) + 1);
    }
    // Twice the area seen from above, negative where the front faces up. Dividing by it below
    // cancels the sign.
    const area = (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z);
    expect(area).toBeLessThan(0);
    for (let x = Math.min(a.x, b.x, c.x); x <= Math.max(a.x, b.x, c.x); x++) {
      for (let z = Math.min(a.z, b.z, c.z); z <= Math.max(a.z, b.z, c.z); z++) {
        const toB = ((x - a.x) * (c.z - a.z) - (c.x - a.x) * (z - a.z)) / area;
        const toC = ((b.x - a.x) * (z - a.z) - (x - a.x) * (b.z - a.z)) / area;
        if (toB < 0 || toC < 0 || toB + toC > 1) continue;
        const height = a.y + (b.y - a.y) * toB + (c.y - a.y) * toC;
        expect(Math.abs(height - worldHeight(heightAt(x, z)))).toBeLessThan(worldHeight(0.5));
        covered.add(z * SIDE + x);
      }
    }
  }
  // A count of 1 would be a gap, where one neighbour was cut and the other wasn't.
  expect([...new Set(neighbours.values())]).toEqual([2]);
  expect(heights.every((height, place) => height < 0 || covered.has(place))).toBe(true);
  expect(covered.has(0)).toBe(false);
  // Two triangles for each cell would make 18432; the limit is 4608.
  expect(index.length / 3).toBeLessThan((SIDE - 1) ** 2 / 2);
});
