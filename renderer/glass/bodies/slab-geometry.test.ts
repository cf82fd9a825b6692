/*
 * Walks the triangles of a slab once and gathers three things: the volume they enclose, the
 * normals that point inwards, and how often each edge is used in either direction. Together these
 * show that the surface is closed and wound outwards.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { GLASS_MATERIAL } from "@/renderer/glass/glass-material";
import { createSlabGeometry } from "./slab-geometry";

test.each([
  ["a tile", GLASS_MATERIAL],
  ["a circle", { ...GLASS_MATERIAL, radius: 0.5 }],
  ["flat glass", { ...GLASS_MATERIAL, curvature: 0 }],
])("%s is a closed body with light on its outside", (_, settings) => {
  const geometry = createSlabGeometry(settings);
  const [positions, normals] = [geometry.getAttribute("position"), geometry.getAttribute("normal")];
  const at = (attribute: typeof positions, index: number) =>
    new Vector3().fromBufferAttribute(attribute, index);
  const corners = geometry.getIndex()?.array ?? [];
  const edges = new Map<string, number>();
  let volume = 0;
  let misled = 0;
  for (let index = 0; index < corners.length; index += 3) {
    const triangle = [corners[index] ?? 0, corners[index + 1] ?? 0, corners[index + 2] ?? 0];
    const [a, b, c] = triangle.map((corner) => at(positions, corner)) as [Vector3, Vector3, Vector3];
    // The signed volume of the tetrahedron between the triangle and the origin. Over a closed body
    // wound outwards these add up to its volume.
    volume += a.dot(b.clone().cross(c)) / 6;
    const outside = b.clone().sub(a).cross(c.clone().sub(a));
    // The corners of a rounded square meet in triangles without an area.
    if (outside.length() > 1e-9) {
      misled += triangle.filter((corner) => outside.dot(at(normals, corner)) <= 0).length;
    }
    for (const [side, from] of triangle.entries()) {
      const to = triangle[(side + 1) % 3] ?? 0;
      const edge = [from, to].sort((x, y) => x - y).join();
      // An edge from 3 to 7 adds 1 and one from 7 to 3 takes it away, so a sum other than zero
      // means a gap or a flipped triangle.
      edges.set(edge, (edges.get(edge) ?? 0) + Math.sign(to - from));
    }
  }
  expect(misled).toBe(0);
  expect([...edges.values()].filter((sum) => sum !== 0)).toEqual([]);
  // The unit square less its corners: a radius of 0.5 leaves π / 4, a circle.
  const face = 1 - (4 - Math.PI) * settings.radius ** 2;
  expect(volume).toBeGreaterThan(0.9 * face * settings.depth);
  expect(volume).toBeLessThan(1.1 * face * settings.depth);
  geometry.computeBoundingBox();
  expect(geometry.boundingBox?.max.x).toBeCloseTo(0.5);
  expect(geometry.boundingBox?.max.z).toBeCloseTo(settings.depth / 2 + settings.curvature);
});
