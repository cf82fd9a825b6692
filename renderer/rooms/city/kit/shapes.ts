import type { Corner } from "./triangle-buffer";

// Boxes and gables are each kit's own: its pattern runs over them in its own way.

/** Four corners around a face. */
export type CornerQuad = readonly [Corner, Corner, Corner, Corner];

export type DomePatch = Readonly<{
  ring: number;
  side: number;
  foot: readonly [Corner, Corner];
  top: readonly [Corner, Corner];
}>;

/** Half an ellipsoid in patches, ring by ring from its foot. The uppermost ones meet at the summit. */
export function domeRings(
  centreX: number,
  centreZ: number,
  radius: number,
  y0: number,
  height: number,
  rings: number,
  sides: number,
  /** Sides count from the east point southwards, or from the west point southwards. */
  { fromWest = false }: Readonly<{ fromWest?: boolean }> = {},
): DomePatch[] {
  const [start, turn] = fromWest ? [Math.PI, -1] : [0, 1];
  const pointAt = (ring: number, side: number): Corner => {
    const elevation = ((ring / rings) * Math.PI) / 2;
    const azimuth = start + (side / sides) * 2 * Math.PI;
    const reach = Math.cos(elevation) * radius;
    return [
      centreX + Math.cos(azimuth) * reach,
      y0 + Math.sin(elevation) * height,
      centreZ + turn * Math.sin(azimuth) * reach,
    ];
  };
  return Array.from({ length: rings * sides }, (_, index): DomePatch => {
    const [ring, side] = [Math.floor(index / sides), index % sides];
    return {
      ring,
      side,
      foot: [pointAt(ring, side), pointAt(ring, side + 1)],
      top: [pointAt(ring + 1, side), pointAt(ring + 1, side + 1)],
    };
  });
}

/** The four sides of a girder, `size` eighths of a map unit wide and `size` art pixels tall. Its ends are open. */
export function beamQuads(a: Corner, b: Corner, size: number): readonly CornerQuad[] {
  const [dx, dz] = [b[0] - a[0], b[2] - a[2]];
  const length = Math.hypot(dx, dz);
  const isUpright = length < 1e-6;
  const across = ((isUpright ? 1 : -dz / length) * size) / 16;
  const deep = ((isUpright ? 0 : dx / length) * size) / 16;
  const corner = ([x, y, z]: Corner, side: number, up: number): Corner => [
    x + across * side,
    y + (up * size) / 2,
    z + deep * side,
  ];
  return GIRDER_FACES.map(
    ([s1, u1, s2, u2]): CornerQuad => [
      corner(a, s1, u1),
      corner(b, s1, u1),
      corner(b, s2, u2),
      corner(a, s2, u2),
    ],
  );
}

/** Which corner of the girder's end a face runs from, and to: how far sideways and up. */
const GIRDER_FACES = [
  [-1, -1, 1, -1],
  [1, -1, 1, 1],
  [1, 1, -1, 1],
  [-1, 1, -1, -1],
] as const;
