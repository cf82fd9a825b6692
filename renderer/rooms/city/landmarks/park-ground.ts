import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintBox } from "@/renderer/rooms/city/ground/paint-box";
import {
  CONSERVATORY_PLACEMENT,
  FIRST_MILL_PLACEMENT,
  GALLERY_PLACEMENT,
  GALLERY_RECT,
  ISLAND_SIZE,
  LAKE,
  LAKE_SIZE,
  PADDOCK,
} from "./park-places";

const LAWN_EDGE = 0xcdbf94;
const BEDS = [0xe8484a, 0xf2c84a, 0xd860a8, 0x8a5ad0] as const;
const TULIPS = [0xe8484a, 0xf2c84a, 0xec8cc0, 0x4a8a3a] as const;

/** Flower beds, the lake with its island, and the bison's paddock. */
export function paintPark(painter: GroundPainter): void {
  paintAround(painter, CONSERVATORY_PLACEMENT.point(0, 0.9), 0.4, 0.2, flowerBed);
  const [, , , front] = GALLERY_RECT;
  paintAround(painter, GALLERY_PLACEMENT.point(0, front + 0.35), 0.4, 0.15, (dx, _dz, tx) => {
    if (Math.abs(dx) > 0.38) return undefined;
    return tx % 2 === 0 ? 0xc9bd9c : 0xb8ae8d;
  });
  paintAround(painter, LAKE, LAKE_SIZE.x, LAKE_SIZE.z, lake);
  paintAround(painter, PADDOCK, PADDOCK.rx, PADDOCK.rz, paddock);
  paintAround(painter, FIRST_MILL_PLACEMENT.point(0.3, 0.55), 0.5, 0.35, (dx, dz, tx, tz) =>
    Math.hypot(dx / 0.45, dz / 0.3) < 1 ? TULIPS[Math.floor((tx + tz) / 2) % 4] : undefined,
  );
}

/** `dx` and `dz` count in map units from the middle of what is painted, `tx` and `tz` are the texel's numbers. */
type BoxColour = (dx: number, dz: number, tx: number, tz: number) => number | undefined;

function paintAround(
  painter: GroundPainter,
  { x, z }: CityPoint,
  halfX: number,
  halfZ: number,
  colourAt: BoxColour,
): void {
  const box = { x0: x - halfX, z0: z - halfZ, x1: x + halfX, z1: z + halfZ };
  paintBox(painter, box, (atX, atZ, tx, tz) => colourAt(atX - x, atZ - z, tx, tz));
}

/** Rings of flowers in an edge of gravel. */
function flowerBed(dx: number, dz: number): number | undefined {
  const rings = Math.hypot(dx / 0.32, dz / 0.15);
  if (rings < 1) return BEDS[Math.floor(4 * rings)];
  return rings < 1.3 ? LAWN_EDGE : undefined;
}

/** The shore bulges three times, and the island's where the shore doesn't. */
function lake(dx: number, dz: number, tx: number, tz: number): number | undefined {
  const wobble = 1 + 0.06 * Math.sin(3 * Math.atan2(dz, dx) + 0.6);
  const shore = Math.hypot(dx / LAKE_SIZE.x, dz / LAKE_SIZE.z) / wobble;
  if (shore > 1) return undefined;
  if (shore > 0.93) return LAWN_EDGE;
  const island = Math.hypot(dx / ISLAND_SIZE.x, dz / ISLAND_SIZE.z) * wobble;
  if (island > 1.08) return (7 * tx + 3 * tz) % 13 === 0 ? 0x6aa2b0 : 0x4f8fa0;
  if (island > 1) return 0x8a8a5a;
  return (tx + tz) % 3 === 0 ? 0x3e6633 : 0x47703a;
}

function paddock(dx: number, dz: number, tx: number, tz: number): number {
  if (Math.max(Math.abs(dx) / PADDOCK.rx, Math.abs(dz) / PADDOCK.rz) > 0.92) return 0x7a5a3a;
  // Where the herd has trodden the grass down.
  if (Math.hypot(dx - 0.1, dz + 0.05) < 0.15 && (tx + tz) % 3 === 0) return 0xa89a62;
  return (5 * tx + 3 * tz) % 11 === 0 ? 0x8aac58 : 0x86a852;
}
