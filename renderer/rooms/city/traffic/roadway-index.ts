import { CITY_BOUNDS, type CityPoint, metresToUnits } from "@/renderer/rooms/city/city-places";
import { STREET_LAYOUT } from "@/renderer/rooms/city/ground-kinds";
import type { GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import type { Direction } from "./lines";
import { isWayBack } from "./street-driver";

/**
 * Whether a point of a car by a street's curb lies on another roadway. Streets of the same name meet the car's end to end,
 * so only a parallel carriageway of theirs counts, and only when asked for.
 */
export type RoadwayTest = (
  place: Readonly<CityPoint>,
  street: GraphStreet,
  direction: Direction,
  withSameName: boolean,
) => boolean;

/** A straight stretch of a street. */
type Stretch = Readonly<{
  x: number;
  z: number;
  dx: number;
  dz: number;
  length: number;
  halfWidth: number;
  street: GraphStreet;
}>;

/** In map units, as are the others. */
const CELL = 0.25;
/** Half a car's width. */
const MARGIN = 0.01;
/** The sine of the angle between streets that count as parallel. */
const PARALLEL = 0.25;

export function indexRoadways(streets: StreetGraph): RoadwayTest {
  const cells = new Map<number, Stretch[]>();
  /** The direction that stands for both. */
  const roadways = new Map<GraphStreet, GraphStreet>();
  for (const street of streets.crossings.flatMap((crossing) => crossing.streets)) {
    if (roadways.has(street)) continue;
    roadways.set(street, street);
    const back = street.to.streets.find((other) => other !== street && isWayBack(other, street));
    if (back) roadways.set(back, street);
    fileStreet(cells, street);
  }
  return ({ x, z }, street, { dx, dz }, withSameName) => {
    const own = roadways.get(street);
    const near = cells.get(cellAt(x, z)) ?? [];
    return near.some((stretch) => {
      if (stretch.street === own) return false;
      const [awayX, awayZ] = [x - stretch.x, z - stretch.z];
      const along = awayX * stretch.dx + awayZ * stretch.dz;
      const reach = stretch.halfWidth + MARGIN;
      if (stretch.street.name !== street.name) {
        const nearest = Math.min(stretch.length, Math.max(0, along));
        return Math.hypot(awayX - nearest * stretch.dx, awayZ - nearest * stretch.dz) < reach;
      }
      return (
        withSameName &&
        along >= 0 &&
        along <= stretch.length &&
        Math.abs(dx * stretch.dz - dz * stretch.dx) < PARALLEL &&
        Math.abs(awayX * stretch.dz - awayZ * stretch.dx) < reach
      );
    });
  };
}

/** From the middle to one side, in map units. */
export const halfRoadway = ({ kind }: GraphStreet): number =>
  metresToUnits(STREET_LAYOUT[kind]?.road ?? 0) / 2;

function fileStreet(cells: Map<number, Stretch[]>, street: GraphStreet): void {
  const halfWidth = halfRoadway(street);
  for (const [index, end] of street.points.entries()) {
    const start = street.points[index - 1];
    if (!start) continue;
    const length = Math.hypot(end.x - start.x, end.z - start.z) || 1;
    const [dx, dz] = [(end.x - start.x) / length, (end.z - start.z) / length];
    file(cells, { x: start.x, z: start.z, dx, dz, length, halfWidth, street });
  }
}

function file(cells: Map<number, Stretch[]>, stretch: Stretch): void {
  const { x, z, dx, dz, length, halfWidth } = stretch;
  const reach = halfWidth + MARGIN;
  const [x0, x1] = [Math.min(x, x + dx * length) - reach, Math.max(x, x + dx * length) + reach];
  const [z0, z1] = [Math.min(z, z + dz * length) - reach, Math.max(z, z + dz * length) + reach];
  if (x1 < CITY_BOUNDS.x0 || x0 > CITY_BOUNDS.x1 || z1 < CITY_BOUNDS.z0 || z0 > CITY_BOUNDS.z1) return;
  for (let row = Math.floor(z0 / CELL); row <= Math.floor(z1 / CELL); row++) {
    for (let column = Math.floor(x0 / CELL); column <= Math.floor(x1 / CELL); column++) {
      const index = row * ROW + column;
      const cell = cells.get(index);
      if (cell) cell.push(stretch);
      else cells.set(index, [stretch]);
    }
  }
}

/** Cells in a row: more than the map has. */
const ROW = 4096;

const cellAt = (x: number, z: number): number => Math.floor(z / CELL) * ROW + Math.floor(x / CELL);
