/*
 * Checks the shape that sphereGrid builds: which way normals and triangles face, and which cells a
 * test leaves out.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { placeVector } from "./planet-places";
import { sphereGrid } from "./sphere-grid";

test("a grid is a closed ball whose sides and normals look outward", () => {
  const grid = sphereGrid(24, 12, () => 1);
  const [positions, normals, index] = [
    grid.getAttribute("position"),
    grid.getAttribute("normal"),
    grid.index,
  ];
  const [position, normal] = [new Vector3(), new Vector3()];
  // On a ball of radius 1 this product is the cosine between the normal and the way outward, so 1
  // is perfect.
  const slants = Array.from({ length: positions.count }, (_, corner) =>
    position.fromBufferAttribute(positions, corner).dot(normal.fromBufferAttribute(normals, corner)),
  );
  expect(Math.min(...slants)).toBeGreaterThan(0.99);

  const cornerAt = (at: number) => new Vector3().fromBufferAttribute(positions, index?.getX(at) ?? 0);
  const sides = Array.from({ length: (index?.count ?? 0) / 3 }, (_, triangle) => {
    const a = cornerAt(3 * triangle);
    const across = cornerAt(3 * triangle + 1).sub(a);
    // Positive if the triangle runs counterclockwise seen from outside, and zero if two of its
    // corners coincide.
    return across.cross(cornerAt(3 * triangle + 2).sub(a)).dot(a);
  });
  // Half of the triangles at a pole are only lines.
  expect(Math.min(...sides)).toBeGreaterThan(-1e-9);

  // The grid has steps of 15 degrees, so the hill is exactly one corner: row 8, column 15. Only
  // the four cells around it have a corner above 0, with six indices each.
  const hill = placeVector(30, 45);
  const land = sphereGrid(
    24,
    12,
    (direction) => (direction.angleTo(hill) < 0.01 ? 1.1 : 0.9),
    (...offsets) => Math.max(...offsets) > 0,
  );
  expect(land.index?.count).toBe(4 * 6);
});
