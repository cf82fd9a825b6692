import { doAtOnce, type StagedWork } from "@/renderer/rooms/city/build-stages";
import { CITY_SIDE, type CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { District } from "@/renderer/rooms/city/ground-kinds";
import { createSiteLookup } from "@/renderer/rooms/city/site-lookup";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { PIXELS_PER_RISE, TOWARD_CAMERA } from "@/renderer/rooms/city/view/pixel-camera";
import { type BuildingStyle, districtStyle, paletteIndex, TOWER_STYLE } from "./building-styles";

/**
 * The city's buildings, an entry each in every list. Places and sizes are in map units, heights in art pixels.
 * All that a building looks like is settled here, so that the graphics card needn't.
 */
export type BuildingSet = Readonly<{
  count: number;
  /** The footprint's middle. */
  x: Float64Array;
  z: Float64Array;
  width: Float64Array;
  depth: Float64Array;
  /** How far the width turns from east towards south, in radians. */
  angle: Float64Array;
  /** The floor, a little under the lowest ground. */
  base: Float32Array;
  /** From the lowest ground to the top of the roof. */
  height: Float32Array;
  /** The gable's ridge over its eaves; 0 for a flat roof. */
  rise: Float32Array;
  /** How far the ground stands over the floor at the wall in view across the width, and across the depth. */
  streetX: Float32Array;
  streetZ: Float32Array;
  /** Places in the palette of each building's wall, roof, trim and accent. */
  colours: Uint8Array;
  /** What `packStyleBits` packs. */
  style: Uint16Array;
}>;

/** The numbers of a building in the map's file. */
const FIELDS = 6;
const TOWER_DISTRICTS: readonly District[] = [District.Downtown, District.Soma, District.NobHill];

/** Buildings in the middle of a site make room for what a feature draws there. */
export const deriveBuildings = (plan: CityPlan, sites: readonly CityBox[]): BuildingSet =>
  doAtOnce(deriveBuildingsInStages(plan, sites));

export function* deriveBuildingsInStages(plan: CityPlan, sites: readonly CityBox[]): StagedWork<BuildingSet> {
  const { buildings, unit } = plan.data;
  const isKeptFree = createSiteLookup(sites);
  const most = Math.floor(buildings.length / FIELDS);
  const set = emptySet(most);
  let count = 0;
  for (let index = 0; index < most; index++) {
    if (index % BLOCK === 0) yield;
    const at = index * FIELDS;
    if (isKeptFree((buildings[at] ?? 0) / unit, (buildings[at + 1] ?? 0) / unit)) continue;
    derive(plan, at, set, count);
    count++;
  }
  return cutSet(set, count);
}

/** How many are settled without a rest. */
const BLOCK = 2000;

/** Settles how the building looks that begins at `at` in the map's file. */
function derive({ data, heightAt, districtAt }: CityPlan, at: number, set: BuildingSet, index: number): void {
  const { buildings, unit } = data;
  const [rawX, rawZ] = [buildings[at] ?? 0, buildings[at + 1] ?? 0];
  const [x, z] = [rawX / unit, rawZ / unit];
  let [halfWidth, halfDepth] = [(buildings[at + 2] ?? 0) / unit, (buildings[at + 3] ?? 0) / unit];
  let angle = snapAngle(((buildings[at + 4] ?? 0) / 65535) * Math.PI);
  const metres = (buildings[at + 5] ?? 0) / 10;

  const district = districtAt(x, z);
  const isTall = metres > 45 && TOWER_DISTRICTS.includes(district);
  const style = isTall ? TOWER_STYLE : districtStyle(district);
  const [short, long] = [2 * Math.min(halfWidth, halfDepth), 2 * Math.max(halfWidth, halfDepth)];
  const isHouse =
    !isTall &&
    metres <= 16 &&
    short <= 0.09 &&
    long <= 0.3 &&
    (buildingHash(rawX, rawZ, 4) % 1000) / 1000 < style.gables;
  if (isHouse && halfWidth > halfDepth) {
    // The ridge runs along the depth, which has to be the long side.
    [halfWidth, halfDepth] = [halfDepth, halfWidth];
    angle += Math.PI / 2;
  }

  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const groundAt = (across: number, along: number): number =>
    heightAt(
      x + across * halfWidth * cos - along * halfDepth * sin,
      z + across * halfWidth * sin + along * halfDepth * cos,
    );
  const base = Math.round(Math.min(groundAt(-1, -1), groundAt(1, -1), groundAt(1, 1), groundAt(-1, 1))) - 1;
  const height = artHeight(metres);
  const seenAcross = TOWARD_CAMERA.x * cos + TOWARD_CAMERA.z * sin > 0 ? 1 : -1;
  const seenAlong = TOWARD_CAMERA.z * cos - TOWARD_CAMERA.x * sin > 0 ? 1 : -1;
  const pick = (colours: readonly string[], salt: number): number =>
    paletteIndex(colours[pickVariant(colours.length, rawX, rawZ, unit, salt)]);

  set.x[index] = x;
  set.z[index] = z;
  set.width[index] = 2 * halfWidth;
  set.depth[index] = 2 * halfDepth;
  set.angle[index] = angle;
  set.base[index] = base;
  set.height[index] = height;
  set.rise[index] = isHouse ? gableRise(short * style.pitch, height) : 0;
  set.streetX[index] = Math.max(0, groundAt(seenAcross, 0) - base);
  set.streetZ[index] = Math.max(0, groundAt(0, seenAlong) - base);
  set.colours[4 * index] = pick(style.walls, 1);
  set.colours[4 * index + 1] = pick(style.roofs, 2);
  set.colours[4 * index + 2] = paletteIndex(style.trim);
  set.colours[4 * index + 3] = pick(style.accents, 3);
  set.style[index] = packStyleBits(isTall, style);
}

export const isTower = (set: BuildingSet, index: number): boolean => ((set.style[index] ?? 0) & 1) === 1;

/** The middle of a building, and how high its roof reaches there. */
export const buildingTop = (set: BuildingSet, index: number): { x: number; z: number; top: number } => ({
  x: set.x[index] ?? 0,
  z: set.z[index] ?? 0,
  top: (set.base[index] ?? 0) + 1 + (set.height[index] ?? 0),
});

/** Raises the city's height map to the roofs, so that buildings cast shadows. */
export function stampBuildings(heights: Uint8Array, set: BuildingSet): void {
  const perUnit = HEIGHT_MAP_SIDE / CITY_SIDE;
  const raise = (column: number, row: number, height: number): void => {
    if (column < 0 || row < 0 || column >= HEIGHT_MAP_SIDE || row >= HEIGHT_MAP_SIDE) return;
    const cell = row * HEIGHT_MAP_SIDE + column;
    if ((heights[cell] ?? 0) < height) heights[cell] = height;
  };
  for (let index = 0; index < set.count; index++) {
    const x = (set.x[index] ?? 0) * perUnit;
    const z = (set.z[index] ?? 0) * perUnit;
    const halfWidth = ((set.width[index] ?? 0) * perUnit) / 2;
    const halfDepth = ((set.depth[index] ?? 0) * perUnit) / 2;
    const [cos, sin] = [Math.cos(set.angle[index] ?? 0), Math.sin(set.angle[index] ?? 0)];
    // Halfway up a gable: at its ridge's height the map would shade the house's own eaves.
    const roof = buildingTop(set, index).top - (set.rise[index] ?? 0) / 2;
    const height = Math.min(255, Math.max(0, Math.round(roof)));
    // Most houses are smaller than a cell and hold no cell's middle.
    raise(Math.floor(x), Math.floor(z), height);
    const reachX = Math.abs(cos) * halfWidth + Math.abs(sin) * halfDepth;
    const reachZ = Math.abs(sin) * halfWidth + Math.abs(cos) * halfDepth;
    for (let row = Math.ceil(z - reachZ - 0.5); row + 0.5 <= z + reachZ; row++) {
      for (let column = Math.ceil(x - reachX - 0.5); column + 0.5 <= x + reachX; column++) {
        const [east, south] = [column + 0.5 - x, row + 0.5 - z];
        const isInside =
          Math.abs(east * cos + south * sin) <= halfWidth && Math.abs(south * cos - east * sin) <= halfDepth;
        if (isInside) raise(column, row, height);
      }
    }
  }
}

/** Walls that are nearly square to the map, or nearly diagonal, become so: only those run clean in pixels. */
export function snapAngle(angle: number): number {
  const quarter = Math.PI / 2;
  const turn = angle - Math.floor(angle / quarter) * quarter;
  const degrees = (turn * 180) / Math.PI;
  if (degrees < 13) return angle - turn;
  if (degrees > 77) return angle - turn + quarter;
  return Math.abs(degrees - 45) < 8 ? angle - turn + quarter / 2 : angle;
}

/** Metres as art pixels, in half steps. What stands over the houses is drawn taller than it is. */
export const artHeight = (metres: number): number =>
  Math.max(0.5, Math.round(2 * (0.08 * metres + 0.22 * Math.max(0, metres - 30))) / 2);

/** The rise of a roof, from map units to art pixels in quarter steps. */
const gableRise = (rise: number, height: number): number =>
  Math.min(height / 2, 1, Math.max(0.25, Math.round(rise * PIXELS_PER_RISE * 4) / 4));

/** Neighbours mostly wear the colour of their block, and some their own. */
function pickVariant(count: number, rawX: number, rawZ: number, unit: number, salt: number): number {
  const own = buildingHash(rawX, rawZ, salt + 16);
  if ((own % 1000) / 1000 < 0.3) return own % count;
  const blockOf = (raw: number): number => Math.floor(raw / unit / 0.35);
  return buildingHash(blockOf(rawX), blockOf(rawZ), salt) % count;
}

export function buildingHash(a: number, b: number, salt: number): number {
  let hash = Math.imul(a ^ Math.imul(salt + 1, 0x9e3779b9), 0x85ebca6b);
  hash = Math.imul(hash ^ b ^ (hash >>> 15), 0xc2b2ae35);
  hash = Math.imul(hash ^ (hash >>> 13), 0x27d4eb2d);
  return (hash ^ (hash >>> 16)) >>> 0;
}

/** From the lowest bit: whether it is a tower, two bits of frontage, four of storey, and the bay. */
const packStyleBits = (tower: boolean, { frontage, storey, bay }: BuildingStyle): number =>
  Number(tower) + 2 * frontage + 8 * storey + 128 * bay;

const emptySet = (count: number): BuildingSet => ({
  count,
  x: new Float64Array(count),
  z: new Float64Array(count),
  width: new Float64Array(count),
  depth: new Float64Array(count),
  angle: new Float64Array(count),
  base: new Float32Array(count),
  height: new Float32Array(count),
  rise: new Float32Array(count),
  streetX: new Float32Array(count),
  streetZ: new Float32Array(count),
  colours: new Uint8Array(4 * count),
  style: new Uint16Array(count),
});

const cutSet = (set: BuildingSet, count: number): BuildingSet => ({
  count,
  x: set.x.subarray(0, count),
  z: set.z.subarray(0, count),
  width: set.width.subarray(0, count),
  depth: set.depth.subarray(0, count),
  angle: set.angle.subarray(0, count),
  base: set.base.subarray(0, count),
  height: set.height.subarray(0, count),
  rise: set.rise.subarray(0, count),
  streetX: set.streetX.subarray(0, count),
  streetZ: set.streetZ.subarray(0, count),
  colours: set.colours.subarray(0, 4 * count),
  style: set.style.subarray(0, count),
});
