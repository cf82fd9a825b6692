/*
 * Builds a three.js geometry for a vehicle out of upright boxes. A table row names a box's part
 * and its bounds; vehicleGeometry walks the rows of one kind and turns each box into flat quads,
 * writing the part's number on every vertex so that one mesh can still tell its parts apart.
 * Lengths and widths go into the buffers as they stand, while heights are in art pixels and pass
 * through worldHeight first. Nothing is cached: each call fills new buffers.
 */
import { BufferGeometry, Float32BufferAttribute } from "three";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { VehicleKind } from "./vehicle-kinds";

/** What a box of a vehicle is, which says how it is painted and whether it shines. */
export const VehiclePart = {
  Body: 0,
  Lower: 1,
  Glass: 2,
  Tyre: 3,
  Head: 4,
  Tail: 5,
  Trim: 6,
  Sign: 7,
  Dark: 8,
  Seat: 9,
  Red: 10,
} as const;
/**
 * The union of the numbers 0 to 10, taken from the object above. These numbers end up in the
 * "part" attribute, so whatever reads that attribute has to agree with them.
 */
export type VehiclePart = (typeof VehiclePart)[keyof typeof VehiclePart];

/** A vehicle of scale 1 that heads east: its length runs along x, and its lamps are at the greater end. */
export function vehicleGeometry(kind: VehicleKind): BufferGeometry {
  const positions: number[] = [];
  const normals: number[] = [];
  const parts: number[] = [];
  const index: number[] = [];
  // A plain box costs five quads and a lamp one. The sedan's six plain boxes and four lamps make
  // 34 quads: 136 vertices and 204 indices.
  for (const [part, x0, x1, z0, z1, from, to] of VEHICLE_SHAPES[kind]) {
    // A lamp lies wholly before or behind the middle, so the sign of x0 tells which way it faces:
    // 0.48 keeps the face towards +x, -0.505 the one towards -x. A lamp must not start at 0.
    const isLamp = part === VehiclePart.Head || part === VehiclePart.Tail;
    for (const { normal, right, up } of FACES) {
      // Lamps are so flat that only their glass shows.
      if (isLamp && normal[0] !== Math.sign(x0)) continue;
      // Taken before the corners are pushed, and from parts, which grows by one for each vertex
      // where positions grows by three.
      const first = parts.length;
      // Faces don't share corners, since each needs its own normal to look flat.
      for (const [across, rise] of CORNERS) {
        // Normal, right and up lie along three different axes, so each coordinate comes out as 1
        // or -1, never 0, and its sign picks a bound. The top face's first corner gives (-1, 1,
        // 1), which means x0, to and z1.
        const [x, y, z] = [0, 1, 2].map(
          (axis) => (normal[axis] ?? 0) + across * (right[axis] ?? 0) + rise * (up[axis] ?? 0),
        ) as [number, number, number];
        positions.push(x > 0 ? x1 : x0, worldHeight(y > 0 ? to : from), z > 0 ? z1 : z0);
        normals.push(...normal);
        parts.push(part);
      }
      // Both triangles run anticlockwise seen from outside, which three.js takes for the front by
      // default. Another order could hide the face.
      index.push(first, first + 1, first + 2, first, first + 2, first + 3);
    }
  }
  return new BufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(positions, 3))
    .setAttribute("normal", new Float32BufferAttribute(normals, 3))
    .setAttribute("part", new Float32BufferAttribute(parts, 1))
    .setIndex(index);
}

/** Nobody sees a vehicle from below. */
const FACES = [
  { normal: [0, 1, 0], right: [1, 0, 0], up: [0, 0, -1] },
  { normal: [1, 0, 0], right: [0, 0, -1], up: [0, 1, 0] },
  { normal: [-1, 0, 0], right: [0, 0, 1], up: [0, 1, 0] },
  { normal: [0, 0, 1], right: [1, 0, 0], up: [0, 1, 0] },
  { normal: [0, 0, -1], right: [-1, 0, 0], up: [0, 1, 0] },
] as const;

/** Of a face, anticlockwise: each to the left or right, and down or up. */
const CORNERS = [
  [-1, -1],
  [1, -1],
  [1, 1],
  [-1, 1],
] as const;

/** Boxes. Lengths and widths are parts of the scale; heights are art pixels above the ground. */
type Shape = readonly (readonly [
  part: VehiclePart,
  x0: number,
  x1: number,
  z0: number,
  z1: number,
  from: number,
  to: number,
])[];

/**
 * Boxes that overlap must not end in the same plane, or their faces flicker. So the lamps reach
 * 0.505 where the body ends at 0.5, and the tyres 0.22 where its sides are at 0.2. One tyre box
 * spans the width and shows as both wheels of an axle.
 */
const SEDAN: Shape = [
  [VehiclePart.Tyre, -0.36, -0.18, -0.22, 0.22, 0, 1.5],
  [VehiclePart.Tyre, 0.2, 0.38, -0.22, 0.22, 0, 1.5],
  [VehiclePart.Lower, -0.5, 0.5, -0.2, 0.2, 0.8, 1.6],
  [VehiclePart.Body, -0.5, 0.5, -0.2, 0.2, 1.6, 3.2],
  [VehiclePart.Head, 0.48, 0.505, -0.17, -0.09, 2.1, 2.9],
  [VehiclePart.Head, 0.48, 0.505, 0.09, 0.17, 2.1, 2.9],
  [VehiclePart.Tail, -0.505, -0.48, -0.17, -0.09, 2.1, 2.9],
  [VehiclePart.Tail, -0.505, -0.48, 0.09, 0.17, 2.1, 2.9],
  [VehiclePart.Glass, -0.26, 0.2, -0.18, 0.18, 3.2, 5],
  [VehiclePart.Body, -0.22, 0.14, -0.16, 0.16, 5, 5.6],
];

/**
 * The sign stands on the sedan's roof: its 5.6 has to follow the top of the sedan's last box.
 */
const TAXI: Shape = [...SEDAN, [VehiclePart.Sign, -0.1, 0.04, -0.07, 0.07, 5.6, 6.8]];

const WAYMO: Shape = [
  [VehiclePart.Tyre, -0.36, -0.18, -0.23, 0.23, 0, 1.6],
  [VehiclePart.Tyre, 0.2, 0.38, -0.23, 0.23, 0, 1.6],
  [VehiclePart.Lower, -0.5, 0.5, -0.21, 0.21, 0.8, 1.8],
  [VehiclePart.Body, -0.5, 0.5, -0.21, 0.21, 1.8, 3.6],
  [VehiclePart.Head, 0.48, 0.505, -0.18, -0.1, 2.4, 3.2],
  [VehiclePart.Head, 0.48, 0.505, 0.1, 0.18, 2.4, 3.2],
  [VehiclePart.Tail, -0.505, -0.48, -0.18, -0.1, 2.4, 3.2],
  [VehiclePart.Tail, -0.505, -0.48, 0.1, 0.18, 2.4, 3.2],
  [VehiclePart.Glass, -0.3, 0.22, -0.19, 0.19, 3.6, 5.4],
  [VehiclePart.Body, -0.26, 0.16, -0.17, 0.17, 5.4, 6],
  [VehiclePart.Dark, -0.1, 0.04, -0.08, 0.08, 6, 7.6],
  [VehiclePart.Sign, -0.08, 0.02, -0.06, 0.06, 7.6, 8.2],
];

/**
 * The glass is wider than the body, 0.215 against 0.21, so it stands out a little along the sides.
 */
const VAN: Shape = [
  [VehiclePart.Tyre, -0.36, -0.18, -0.22, 0.22, 0, 1.5],
  [VehiclePart.Tyre, 0.22, 0.4, -0.22, 0.22, 0, 1.5],
  [VehiclePart.Lower, -0.5, 0.5, -0.21, 0.21, 0.8, 1.6],
  [VehiclePart.Body, -0.5, 0.5, -0.21, 0.21, 1.6, 4.2],
  [VehiclePart.Head, 0.48, 0.505, -0.18, -0.1, 2.2, 3],
  [VehiclePart.Head, 0.48, 0.505, 0.1, 0.18, 2.2, 3],
  [VehiclePart.Tail, -0.505, -0.48, -0.18, -0.1, 2.2, 3],
  [VehiclePart.Tail, -0.505, -0.48, 0.1, 0.18, 2.2, 3],
  [VehiclePart.Glass, -0.46, 0.5, -0.215, 0.215, 4.2, 6],
  [VehiclePart.Trim, -0.5, 0.5, -0.21, 0.21, 6, 7.4],
];

/**
 * The dark box is sunk into the body, whose top is at 3.6, and shows only its uppermost 0.1 as the
 * bed behind the cab.
 */
const PICKUP: Shape = [
  [VehiclePart.Tyre, -0.38, -0.2, -0.23, 0.23, 0, 1.7],
  [VehiclePart.Tyre, 0.22, 0.4, -0.23, 0.23, 0, 1.7],
  [VehiclePart.Lower, -0.52, 0.52, -0.21, 0.21, 0.9, 1.8],
  [VehiclePart.Body, -0.52, 0.52, -0.21, 0.21, 1.8, 3.6],
  [VehiclePart.Dark, -0.48, -0.1, -0.17, 0.17, 3.4, 3.7],
  [VehiclePart.Head, 0.5, 0.525, -0.18, -0.1, 2.4, 3.2],
  [VehiclePart.Head, 0.5, 0.525, 0.1, 0.18, 2.4, 3.2],
  [VehiclePart.Tail, -0.525, -0.5, -0.18, -0.1, 2.4, 3.2],
  [VehiclePart.Tail, -0.525, -0.5, 0.1, 0.18, 2.4, 3.2],
  [VehiclePart.Glass, -0.08, 0.26, -0.19, 0.19, 3.6, 5.4],
  [VehiclePart.Body, -0.08, 0.22, -0.18, 0.18, 5.4, 6],
];

const CONVERTIBLE: Shape = [
  [VehiclePart.Tyre, -0.38, -0.2, -0.21, 0.21, 0, 1.5],
  [VehiclePart.Tyre, 0.22, 0.4, -0.21, 0.21, 0, 1.5],
  [VehiclePart.Lower, -0.54, 0.54, -0.2, 0.2, 0.8, 1.5],
  [VehiclePart.Body, -0.54, 0.54, -0.2, 0.2, 1.5, 3],
  [VehiclePart.Head, 0.52, 0.545, -0.17, -0.09, 2, 2.7],
  [VehiclePart.Head, 0.52, 0.545, 0.09, 0.17, 2, 2.7],
  [VehiclePart.Tail, -0.545, -0.52, -0.17, -0.09, 2, 2.7],
  [VehiclePart.Tail, -0.545, -0.52, 0.09, 0.17, 2, 2.7],
  [VehiclePart.Seat, -0.3, 0.06, -0.16, 0.16, 3, 4],
  [VehiclePart.Glass, 0.06, 0.1, -0.17, 0.17, 3, 4.6],
];

/**
 * Nearly twice a sedan's length at the same scale: 1.9 against 1 for the body.
 */
const BUS: Shape = [
  [VehiclePart.Tyre, -0.7, -0.5, -0.24, 0.24, 0, 1.7],
  [VehiclePart.Tyre, 0.5, 0.7, -0.24, 0.24, 0, 1.7],
  [VehiclePart.Lower, -0.95, 0.95, -0.23, 0.23, 0.9, 2],
  [VehiclePart.Body, -0.95, 0.95, -0.23, 0.23, 2, 4.2],
  [VehiclePart.Glass, -0.93, 0.95, -0.235, 0.235, 4.2, 6.6],
  [VehiclePart.Trim, -0.95, 0.95, -0.23, 0.23, 6.6, 7.6],
  [VehiclePart.Sign, 0.94, 0.96, -0.12, 0.12, 6.7, 7.4],
  [VehiclePart.Head, 0.94, 0.96, -0.2, -0.12, 2.6, 3.4],
  [VehiclePart.Head, 0.94, 0.96, 0.12, 0.2, 2.6, 3.4],
  [VehiclePart.Tail, -0.96, -0.94, -0.2, -0.12, 2.6, 3.4],
  [VehiclePart.Tail, -0.96, -0.94, 0.12, 0.2, 2.6, 3.4],
];

const VEHICLE_SHAPES: Readonly<Record<VehicleKind, Shape>> = {
  sedan: SEDAN,
  taxi: TAXI,
  waymo: WAYMO,
  van: VAN,
  pickup: PICKUP,
  convertible: CONVERTIBLE,
  bus: BUS,
};
