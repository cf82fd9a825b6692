/*
 * Turns the city's stored data into answers about a place: its height, ground, district, street
 * and distance from land. The grids are worked out first, in stages that a caller can spread over
 * time, and the functions of the finished plan then read them. These grids differ in fineness, so
 * each lookup scales map units by its own factor before it picks a cell. The land cells steer much
 * of the rest: they set the step at the shore, clear districts from the water and are where the
 * count of steps offshore begins.
 */
import { doAtOnce, type StagedWork } from "./build-stages";
import { type CityData, readStreets } from "./city-data";
import { CITY_ORIGIN, CITY_SIDE, cityBox, isInBox, UNITS_PER_KM } from "./city-places";
import {
  DISTRICT_BOXES,
  District,
  FOREST_BOXES,
  GroundKind,
  LandKind,
  STREET_STROKE,
  type StreetKind,
} from "./ground-kinds";

/** What every other part of the city asks the ground. Places are in map units, heights in art pixels. */
export type CityPlan = Readonly<{
  data: CityData;
  heightAt(x: number, z: number): number;
  groundAt(x: number, z: number): GroundKind;
  districtAt(x: number, z: number): District;
  isLand(x: number, z: number): boolean;
  /** The biggest road drawn there. */
  streetAt(x: number, z: number): StreetKind | undefined;
  /** For each map unit, row by row, how many steps it lies from land. */
  offshore: Uint8Array;
  /** Texels of `streets` per map unit. */
  streetTexels: number;
  /** Row by row: 0 where no street runs, else its `StreetKind` + 1. */
  streets: Uint8Array;
}>;

/** Art pixels per metre. */
const TERRAIN_SCALE = 0.2;
/** The shore is a step: land never lies lower than this, in art pixels, and water never higher than the sea's floor. */
const SHORE_LIFT = 1.5;
const SEA_FLOOR = -1.5;
const STREET_TEXELS = 16;
const STREETS_SIDE = CITY_SIDE * STREET_TEXELS;

export const planCity = (data: CityData): CityPlan => doAtOnce(planCityInStages(data));

/**
 * Pauses after each terrain row, after the districts and after the streets. The plan exists only
 * once the last stage has run, so its functions never meet a half-filled grid.
 */
export function* planCityInStages(data: CityData): StagedWork<CityPlan> {
  const { land, landSide, landStep } = data;
  // Gives -1 beyond the map. Without the column check, a place past the eastern edge would read
  // the first cells of the next row. Index -1 finds nothing in the arrays, so the callers'
  // fallbacks make it water without a district.
  const cellAt = (x: number, z: number): number => {
    const column = Math.floor(x * landStep);
    const row = Math.floor(z * landStep);
    return column >= 0 && row >= 0 && column < landSide && row < landSide ? row * landSide + column : -1;
  };
  const landAt = (x: number, z: number): number => land[cellAt(x, z)] ?? LandKind.Water;
  const isLand = (x: number, z: number): boolean => landAt(x, z) !== LandKind.Water;

  const heights = yield* liftShores(data);
  const districts = fillDistricts(data);
  yield;
  const streets = drawStreets(data);
  yield;
  const forests = FOREST_BOXES.map(cityBox);

  const districtAt = (x: number, z: number): District =>
    (districts[cellAt(x, z)] ?? District.None) as District;
  // The grid holds the kind plus one, so that 0 can mean no street: a stored 1 comes back as kind
  // 0. Callers must therefore compare with undefined and not test for truth.
  const streetAt = (x: number, z: number): StreetKind | undefined => {
    const column = Math.floor(x * STREET_TEXELS);
    const row = Math.floor(z * STREET_TEXELS);
    if (column < 0 || row < 0 || column >= STREETS_SIDE || row >= STREETS_SIDE) return undefined;
    const street = streets[row * STREETS_SIDE + column];
    return street ? ((street - 1) as StreetKind) : undefined;
  };
  return {
    data,
    heightAt: (x, z) => between(heights, data.terrainSide, x * data.terrainStep, z * data.terrainStep),
    // The order decides. Water comes before roads, so a street drawn across water still counts as
    // water here, although streetAt reports it. Roads cut through beaches, and beaches keep their
    // sand in any district. Marin and Presidio are settled before the land kind is asked, so a
    // park there never becomes grass.
    groundAt(x, z) {
      const kind = landAt(x, z);
      if (kind === LandKind.Water) return GroundKind.Water;
      if (streetAt(x, z) !== undefined) return GroundKind.Road;
      if (kind === LandKind.Beach) return GroundKind.Sand;
      const district = districtAt(x, z);
      if (district === District.Marin) return GroundKind.Scrub;
      if (district === District.Presidio) return GroundKind.Forest;
      if (kind !== LandKind.Park) return GroundKind.Lot;
      return forests.some((box) => isInBox(box, x, z)) ? GroundKind.Forest : GroundKind.Grass;
    },
    districtAt,
    isLand,
    streetAt,
    offshore: measureOffshore(isLand),
    streetTexels: STREET_TEXELS,
    streets,
  };
}

/** Tells whether a cell of the map is land. There is none beyond its edges. */
export function landCells({ land, landSide }: CityData): (column: number, row: number) => boolean {
  return (column, row) =>
    column >= 0 &&
    row >= 0 &&
    column < landSide &&
    row < landSide &&
    land[row * landSide + column] !== LandKind.Water;
}

/** The terrain in art pixels, with a step at the shore. */
function* liftShores(data: CityData): StagedWork<Float32Array> {
  const { terrain, terrainSide, terrainStep, landStep } = data;
  const heights = new Float32Array(terrain.length);
  /** The land cells on both sides of each line of samples. */
  const before = new Int32Array(terrainSide);
  const behind = new Int32Array(terrainSide);
  for (let line = 0; line < terrainSide; line++) {
    const at = (line / terrainStep) * landStep;
    before[line] = Math.floor(at - 0.5);
    behind[line] = Math.floor(at + 0.5);
  }
  const isLand = landCells(data);

  const liftRow = (row: number): void => {
    const above = before[row] ?? 0;
    const below = behind[row] ?? 0;
    for (let column = 0, sample = row * terrainSide; column < terrainSide; column++, sample++) {
      const left = before[column] ?? 0;
      const right = behind[column] ?? 0;
      const height = ((terrain[sample] ?? 0) / 10) * TERRAIN_SCALE;
      const isShore =
        isLand(left, above) || isLand(right, above) || isLand(left, below) || isLand(right, below);
      // One land cell among the four around a sample is enough to lift it. A stored 500 becomes 50
      // metres and then 10 art pixels, which stays; a stored 0 becomes 1.5 beside land and -1.5 in
      // open water.
      heights[sample] = isShore ? Math.max(SHORE_LIFT, height) : Math.min(SEA_FLOOR, height);
    }
  };
  for (let row = 0; row < terrainSide; row++) {
    liftRow(row);
    yield;
  }
  return heights;
}

/** The height between four samples; beyond the grid, that of its edge. */
function between(heights: Float32Array, side: number, x: number, z: number): number {
  const column = Math.min(side - 1, Math.max(0, x));
  const row = Math.min(side - 1, Math.max(0, z));
  const left = Math.floor(column);
  const top = Math.floor(row);
  const northWest = top * side + left;
  // On the last column or row the neighbour is the sample itself, so the blend never reads past
  // the grid or into the next row.
  const toEast = left < side - 1 ? 1 : 0;
  const southWest = top < side - 1 ? northWest + side : northWest;
  const across = column - left;
  const down = row - top;
  const north = (heights[northWest] ?? 0) * (1 - across) + (heights[northWest + toEast] ?? 0) * across;
  const south = (heights[southWest] ?? 0) * (1 - across) + (heights[southWest + toEast] ?? 0) * across;
  return north * (1 - down) + south * down;
}

/** The district of each land cell. */
function fillDistricts({ land, landSide, landStep }: CityData): Uint8Array {
  const districts = new Uint8Array(landSide * landSide);
  for (const [district, places] of DISTRICT_BOXES) {
    const { x0, z0, x1, z1 } = cityBox(places);
    // A cell belongs to a box when its centre does. For edges at 2.3 and 5.4 cells, the columns
    // run from 2 to 4, with centres at 2.5 and 4.5. Where boxes overlap, the later one wins.
    const last = Math.min(landSide - 1, Math.floor(x1 * landStep - 0.5));
    for (
      let row = Math.max(0, Math.ceil(z0 * landStep - 0.5));
      row + 0.5 <= z1 * landStep && row < landSide;
      row++
    ) {
      const start = row * landSide;
      districts.fill(district, start + Math.max(0, Math.ceil(x0 * landStep - 0.5)), start + last + 1);
    }
  }
  // This second pass overrides the boxes, so it must come after them. It measures kilometres on
  // the map as drawn, with shifted places already moved. The eastern test goes first because the
  // island's would also match it: 5 east and 2 south is East Bay, 5 east and 0 north is the
  // island. Land that fits no rule keeps its box's district.
  for (let row = 0, index = 0; row < landSide; row++) {
    const north = (CITY_ORIGIN.z - (row + 0.5) / landStep) / UNITS_PER_KM;
    for (let column = 0; column < landSide; column++, index++) {
      const east = ((column + 0.5) / landStep - CITY_ORIGIN.x) / UNITS_PER_KM;
      if (land[index] === LandKind.Water) districts[index] = District.None;
      else if (east > 6.5 || (east > 4 && north < -1.5)) districts[index] = District.EastBay;
      else if (north > 4.4 && east < -1) districts[index] = District.Marin;
      else if (east > 4) districts[index] = District.Island;
    }
  }
  return districts;
}

/** Where streets cover each other, the biggest road shows. */
function drawStreets(data: CityData): Uint8Array {
  const texels = new Uint8Array(STREETS_SIDE * STREETS_SIDE);
  const scale = STREET_TEXELS / data.unit;
  for (const { first, count, kind } of readStreets(data)) {
    const radius = (STREET_STROKE[kind] ?? 1) / 2;
    const coordinate = (point: number, axis: 0 | 1): number =>
      (data.streetPoints[2 * point + axis] ?? 0) * scale;
    // A street of n points has n - 1 stretches, so the last point only ends one.
    for (let point = first; point < first + count - 1; point++) {
      const [x, z] = [coordinate(point, 0), coordinate(point, 1)];
      const [dx, dz] = [coordinate(point + 1, 0) - x, coordinate(point + 1, 1) - z];
      // Dabs lie at most half a texel apart: a stretch of 3.2 texels takes 7 steps. At least one
      // step keeps two equal points from dividing by zero.
      const steps = Math.max(1, Math.ceil(2 * Math.hypot(dx, dz)));
      for (let step = 0; step <= steps; step++) {
        dab(texels, x + (dx * step) / steps, z + (dz * step) / steps, radius, kind + 1);
      }
    }
  }
  return texels;
}

function dab(texels: Uint8Array, x: number, z: number, radius: number, value: number): void {
  // The reach is a little more than the radius, so thin streets leave no gaps. With a radius of
  // 0.5 it is about 0.707, the farthest a point can be from the nearest texel centre.
  const reach = Math.sqrt(radius * radius + 0.25);
  const lastRow = Math.min(STREETS_SIDE - 1, Math.floor(z + reach - 0.5));
  const lastColumn = Math.min(STREETS_SIDE - 1, Math.floor(x + reach - 0.5));
  for (let row = Math.max(0, Math.ceil(z - reach - 0.5)); row <= lastRow; row++) {
    for (let column = Math.max(0, Math.ceil(x - reach - 0.5)); column <= lastColumn; column++) {
      if ((column + 0.5 - x) ** 2 + (row + 0.5 - z) ** 2 > reach * reach) continue;
      const index = row * STREETS_SIDE + column;
      const drawn = texels[index];
      // A lower value is a bigger road and replaces a higher one, so the order in which streets
      // are drawn doesn't matter.
      if (!drawn || drawn > value) texels[index] = value;
    }
  }
}

function measureOffshore(isLand: (x: number, z: number) => boolean): Uint8Array {
  const distances = new Uint8Array(CITY_SIDE * CITY_SIDE).fill(255);
  const queue: number[] = [];
  for (let cell = 0; cell < distances.length; cell++) {
    if (!isLand((cell % CITY_SIDE) + 0.5, Math.floor(cell / CITY_SIDE) + 0.5)) continue;
    distances[cell] = 0;
    queue.push(cell);
  }
  // The loop also visits cells pushed while it runs. They come in order of distance, so the first
  // value a cell gets is its shortest way to land, in steps along rows and columns.
  for (const cell of queue) {
    // Bytes end at 255, which therefore stands for 255 steps or more, and for a map without any
    // land.
    const next = Math.min(255, (distances[cell] ?? 0) + 1);
    const column = cell % CITY_SIDE;
    // Stepping east or west needs a check, since the next index would lie in another row. Indexes
    // above or below the map find nothing and are skipped as if already at 0.
    const neighbours = [
      column < CITY_SIDE - 1 ? cell + 1 : -1,
      column > 0 ? cell - 1 : -1,
      cell + CITY_SIDE,
      cell - CITY_SIDE,
    ];
    for (const neighbour of neighbours) {
      if ((distances[neighbour] ?? 0) <= next) continue;
      distances[neighbour] = next;
      queue.push(neighbour);
    }
  }
  return distances;
}
