import { BufferGeometry, Float32BufferAttribute } from "three";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import { crownAt } from "./crown";

type SlabSettings = Pick<GlassMaterialSettings, "depth" | "curvature" | "radius" | "rail">;

/** A slope of the rim's profile: how far it points outwards, and how far along z. */
type ProfileNormal = Readonly<{ out: number; z: number }>;

const CORNERS = [
  { x: 1, y: -1 },
  { x: 1, y: 1 },
  { x: -1, y: 1 },
  { x: -1, y: -1 },
] as const;
const CORNER_STEPS = 32;
const RING_POINTS = CORNERS.length * (CORNER_STEPS + 1);
const PROFILE_STEPS = 64;
const FACE_RINGS = 16;

/**
 * A thick slab, one unit wide, around the origin: a rounded square, or a circle for a corner radius of a half. Its faces
 * bulge a little, and its rim is rounded like half an ellipse.
 */
export function createSlabGeometry({ depth, curvature, radius, rail }: SlabSettings): BufferGeometry {
  const halfDepth = depth / 2;
  const faceInset = 4 * Math.min(rail * 0.12, halfDepth * 0.08);
  const positions: number[] = [];
  const normals: number[] = [];
  const indices: number[] = [];

  const profile = Array.from({ length: PROFILE_STEPS + 1 }, (_, step) =>
    addProfileRing((step / (PROFILE_STEPS / 2) - 1) * Math.PI),
  );
  for (const [step, ring] of profile.entries()) {
    const before = profile[step - 1];
    if (before !== undefined) stitch(before, ring, 1);
  }
  closeFace(profile[0] ?? 0, -1);
  closeFace(profile[PROFILE_STEPS] ?? 0, 1);

  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new Float32BufferAttribute(positions, 3));
  geometry.setAttribute("normal", new Float32BufferAttribute(normals, 3));
  geometry.setIndex(indices);
  geometry.computeBoundingSphere();
  return geometry;

  /** From -π, inside the back face, over the rim to π, inside the front face. */
  function addProfileRing(angle: number): number {
    const size = Math.abs(angle);
    const side = angle < 0 ? -1 : 1;
    if (size > Math.PI / 2) {
      const inset = faceInset * (size / (Math.PI / 2) - 1);
      return addRing(radius - rail - inset, 1, side * halfDepth, { out: 0, z: side });
    }
    const out = Math.cos(size) / rail;
    const z = Math.sin(size) / halfDepth;
    const length = Math.hypot(out, z);
    return addRing(radius - rail + Math.cos(size) * rail, 1, side * Math.sin(size) * halfDepth, {
      out: out / length,
      z: (side * z) / length,
    });
  }

  /** Returns the ring's first vertex. All rings have the same points in the same order. */
  function addRing(offset: number, scale: number, z: number, normal: ProfileNormal): number {
    const first = positions.length / 3;
    const cornerCentre = 0.5 - radius;
    for (const [corner, sign] of CORNERS.entries()) {
      for (let step = 0; step <= CORNER_STEPS; step++) {
        const angle = ((corner - 1 + step / CORNER_STEPS) * Math.PI) / 2;
        const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
        addVertex(
          (sign.x * cornerCentre + offset * cos) * scale,
          (sign.y * cornerCentre + offset * sin) * scale,
          z,
          { x: normal.out * cos, y: normal.out * sin, z: normal.z },
        );
      }
    }
    return first;
  }

  function addVertex(x: number, y: number, z: number, normal: Readonly<{ x: number; y: number; z: number }>) {
    const crown = crownAt(x, y, curvature);
    const stretch = 1 + crown.height / halfDepth;
    const normalZ = normal.z / stretch;
    const normalX = normal.x - ((z * crown.slopeX) / halfDepth) * normalZ;
    const normalY = normal.y - ((z * crown.slopeY) / halfDepth) * normalZ;
    const length = Math.hypot(normalX, normalY, normalZ);
    positions.push(x, y, z * stretch);
    normals.push(normalX / length, normalY / length, normalZ / length);
  }

  function closeFace(outermost: number, side: -1 | 1): void {
    let ring = outermost;
    const normal = { out: 0, z: side };
    // A flat face needs no rings to bend along.
    for (let step = 1; curvature > 0 && step < FACE_RINGS; step++) {
      const next = addRing(radius - rail - faceInset, 1 - step / FACE_RINGS, side * halfDepth, normal);
      stitch(ring, next, side);
      ring = next;
    }
    const centre = positions.length / 3;
    addVertex(0, 0, side * halfDepth, { x: 0, y: 0, z: side });
    for (let point = 0; point < RING_POINTS; point++) {
      const corners = [ring + point, ring + ((point + 1) % RING_POINTS)];
      indices.push(centre, ...(side > 0 ? corners : corners.reverse()));
    }
  }

  /** Joins two rings, with the front of the triangles outwards on that side. */
  function stitch(from: number, to: number, side: -1 | 1): void {
    for (let point = 0; point < RING_POINTS; point++) {
      const next = (point + 1) % RING_POINTS;
      const [a, b, c, d] = [from + point, from + next, to + point, to + next];
      indices.push(...(side > 0 ? [a, b, c, b, d, c] : [a, c, b, b, c, d]));
    }
  }
}
