import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { type CityPoint, cityBox, isInBox, type PlaceBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { District, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { Crossing, GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { type Direction, lastDirection, offsetLine, pointAlong } from "./lines";
import { halfRoadway } from "./roadway-index";

/** One side of a street, as far as cars may stand there. */
export type Curb = Readonly<{
  street: GraphStreet;
  line: readonly CityPoint[];
  /** Where along the line cars stand. */
  start: number;
  end: number;
  /** How much of it is taken, from 0 to 1. */
  fullness: number;
}>;

/** Both sides of all streets where cars park, without those too short for a car. */
export function findCurbs(plan: CityPlan, streets: StreetGraph, carLength: number): Curb[] {
  return streets.crossings.flatMap((crossing) =>
    crossing.streets.flatMap((street) => {
      const offset = CURB_OFFSETS[street.kind];
      if (offset === undefined || NO_PARKING.has(street.name)) return [];
      const middle = pointAlong(street.points, street.length / 2);
      if (!isParkingArea(middle)) return [];
      const start = clearance(street.from, street, street);
      const end = street.length - clearance(street.to, street, lastDirection(street.points));
      if (end - start < carLength) return [];
      const fullness = (FULLNESS[plan.districtAt(middle.x, middle.z)] ?? 0) * popularity(street.name);
      return [{ street, line: offsetLine(street.points, offset), start, end, fullness }];
    }),
  );
}

/** Around the homes of the call's people. */
const AREA = cityBox([37.751, -122.456, 37.8085, -122.385]);
/** Features build these blocks themselves. */
const BUILT_OVER: readonly PlaceBox[] = [
  [37.8013, -122.4204, 37.803, -122.4172],
  [37.7752, -122.4345, 37.7772, -122.4318],
];
const CLOSED = BUILT_OVER.map(cityBox);

export function isParkingArea({ x, z }: Readonly<CityPoint>): boolean {
  return isInBox(AREA, x, z) && !CLOSED.some((box) => isInBox(box, x, z));
}

/** From the street's middle to the middle of the parked cars, in map units. They stand half on the sidewalk: the lanes are narrow. */
const CURB_OFFSETS: Readonly<Partial<Record<StreetKind, number>>> = {
  [StreetKind.Major]: 0.039,
  [StreetKind.Collector]: 0.034,
  [StreetKind.Street]: 0.031,
};

/** Fast roads, and streets that keep their curbs for trams and crowds. */
const NO_PARKING: ReadonlySet<string> = new Set([
  "MARKET ST",
  "THE EMBARCADERO",
  "JEFFERSON ST",
  "POWELL ST",
  "DOYLE DR",
  "GREAT HWY",
  "SKYLINE BLVD",
  "PARK PRESIDIO BLVD",
  "JUNIPERO SERRA BLVD",
  "SUNSET BLVD",
]);

const FULLNESS: Readonly<Partial<Record<District, number>>> = {
  [District.Downtown]: 0.5,
  [District.Soma]: 0.5,
  [District.Chinatown]: 0.95,
  [District.NorthBeach]: 0.95,
  [District.NobHill]: 0.9,
  [District.Marina]: 0.85,
  [District.Heights]: 0.8,
  [District.Victorian]: 0.8,
  [District.Mission]: 0.8,
  [District.Stucco]: 0.45,
  [District.Industrial]: 0.35,
  [District.Presidio]: 0.15,
  [District.Peaks]: 0.4,
};

const SPREAD = 0.25;

/** Some streets are fuller than others over their whole length. */
const popularity = (name: string): number => 1 + (seededRandom(hashText(name))() * 2 - 1) * SPREAD;

/** A zebra crossing's depth, in map units. */
const ZEBRA = 0.02;

/** How far from a crossing a street's curb begins: beyond the roadways that it meets there. */
function clearance(crossing: Crossing, street: GraphStreet, { dx, dz }: Direction): number {
  let clear = 0;
  for (const other of crossing.streets) {
    const across = Math.abs(dx * other.dz - dz * other.dx);
    // The street's own way on, or back.
    if (across < 0.35 || other === street) continue;
    clear = Math.max(clear, halfRoadway(other) / across + ZEBRA);
  }
  return clear;
}
