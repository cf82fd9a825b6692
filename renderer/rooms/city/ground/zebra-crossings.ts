import type { CityBox } from "@/renderer/rooms/city/city-places";
import { STREET_LAYOUT, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { Crossing, GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import { FINE_GRID, FINE_TEXELS } from "./fine-grid";
import { metresToTexels, STREET_PROFILES } from "./street-profiles";

/** A striped band across one arm of a crossing. Lengths are in fine texels, places from the corner of the fine ground. */
export type Zebra = Readonly<{
  /** The crossing. */
  x: number;
  z: number;
  /** The way out of it. */
  dx: number;
  dz: number;
  /** How far out the band begins. */
  setback: number;
  /** Half of its length across the street. */
  half: number;
  /** How wide a stripe is. */
  stripe: number;
}>;

export const ZEBRA_DEPTH = Math.max(1, metresToTexels(5));

export const hasZebras = (kind: StreetKind): boolean => kind >= StreetKind.Major && kind <= StreetKind.Street;

/** Where a big street is crossed, each arm has one, unless the arm only goes on under its own name. */
export function placeZebras({ crossings }: StreetGraph): Zebra[] {
  return crossings.flatMap((crossing) => {
    const [x, z] = [(crossing.x - FINE_GRID.x0) * FINE_TEXELS, (crossing.z - FINE_GRID.z0) * FINE_TEXELS];
    if (x < 0 || z < 0 || x >= FINE_GRID.columns || z >= FINE_GRID.rows) return [];
    if (!crossing.streets.some(isBig)) return [];
    return crossing.streets.flatMap((street) => {
      const setback = measureSetback(crossing, street);
      if (!hasZebras(street.kind) || setback === 0) return [];
      const { dx, dz, kind } = street;
      const half = STREET_PROFILES[kind]?.half ?? 0;
      return [{ x, z, dx, dz, setback, half, stripe: Math.max(Math.abs(dx), Math.abs(dz)) }];
    });
  });
}

/** The band's surroundings in fine texels. */
export function zebraBox({ x, z, dx, dz, setback, half }: Zebra): CityBox {
  const out = setback + ZEBRA_DEPTH / 2;
  const [middleX, middleZ] = [x + dx * out, z + dz * out];
  const reachX = (Math.abs(dx) * ZEBRA_DEPTH) / 2 + Math.abs(dz) * half;
  const reachZ = (Math.abs(dz) * ZEBRA_DEPTH) / 2 + Math.abs(dx) * half;
  return { x0: middleX - reachX, z0: middleZ - reachZ, x1: middleX + reachX, z1: middleZ + reachZ };
}

const isBig = ({ kind }: GraphStreet): boolean => kind === StreetKind.Major || kind === StreetKind.Collector;

/** How far along an arm the streets that cross it end, sidewalks included. */
function measureSetback({ streets }: Crossing, arm: GraphStreet): number {
  let setback = 0;
  for (const { name, kind, dx, dz } of streets) {
    const { road = 0, sidewalk = 0 } = STREET_LAYOUT[kind] ?? {};
    // Streets at a sharp angle would push the band far away.
    const sine = Math.max(0.4, Math.abs(arm.dx * dz - arm.dz * dx));
    if (name !== arm.name) setback = Math.max(setback, metresToTexels(road / 2 + sidewalk) / sine);
  }
  return setback;
}
