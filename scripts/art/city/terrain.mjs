// The ground's height: the map file's terrain samples.
import { gridToGround, groundToGrid } from "./grid-places.mjs";
import { NORTH } from "./grids.mjs";
import { HILLS, UPLANDS } from "./hills.mjs";
import { distancesFrom, LAND, LAND_SIDE, LAND_STEP } from "./land.mjs";
import { GROUND_SIDE, metres, spotOf } from "./places.mjs";

/** Samples per map unit. */
export const TERRAIN_STEP = 8;
export const TERRAIN_SIDE = GROUND_SIDE * TERRAIN_STEP + 1;

/** Low ground, in metres. */
const PLAIN = 9;
/** Shores rise over so many metres. */
const SHORE = 160;

const uplands = UPLANDS.map(shapeOf);
const hills = levelHills();

/** In tenths of a metre. @param {Uint8Array} land */
export function drawTerrain(land) {
  const inland = distancesFrom((index) => land[index] === LAND.Water, SHORE);
  const samples = new Int16Array(TERRAIN_SIDE * TERRAIN_SIDE);
  const stepped = stepStreets();
  for (let row = 0; row < TERRAIN_SIDE; row++) {
    for (let column = 0; column < TERRAIN_SIDE; column++) {
      const [x, z] = [column / TERRAIN_STEP, row / TERRAIN_STEP];
      const cell =
        Math.min(LAND_SIDE - 1, Math.floor(z * LAND_STEP)) * LAND_SIDE +
        Math.min(LAND_SIDE - 1, Math.floor(x * LAND_STEP));
      const fromWater = inland[cell] ?? 0;
      // A beach runs into the water. Other land ends on a cliff or a quay.
      const edge = land[cell] === LAND.Beach ? 0 : 0.2;
      const height =
        fromWater > 0 ? heightAt(...stepped(x, z)) * Math.min(1, edge + fromWater / metres(SHORE)) : -10;
      samples[row * TERRAIN_SIDE + column] = Math.round(10 * height);
    }
  }
  return samples;
}

/** In metres, without the streets' steps. @param {number} x @param {number} z */
function heightAt(x, z) {
  let height = baseAt(x, z);
  for (const hill of hills) height += hill.rise * shareOf(hill, x, z);
  return height;
}

/** The ground that the hills stand on. @param {number} x @param {number} z */
function baseAt(x, z) {
  return uplands.reduce((height, upland) => height + upland.rise * shareOf(upland, x, z), PLAIN);
}

/** @param {import("./hills.mjs").Hill} hill */
function shapeOf({ at, height, reach, lean = 0, flat = 0 }) {
  return {
    at: spotOf(at),
    height,
    rise: height,
    across: metres(reach[0]),
    along: metres(reach[1]),
    flat,
    sin: Math.sin((lean * Math.PI) / 180),
    cos: Math.cos((lean * Math.PI) / 180),
  };
}

/** @param {ReturnType<typeof shapeOf>} hill @param {number} x @param {number} z */
function shareOf({ at: [x0, z0], across, along, flat, sin, cos }, x, z) {
  const [dx, dz] = [x - x0, z - z0];
  const distance = Math.hypot((dx * cos + dz * sin) / across, (dx * sin - dz * cos) / along);
  return distance < 3 ? Math.exp(-(Math.max(0, distance - flat) ** 2)) : 0;
}

/** A summit also stands on its neighbours' feet, so each hill is raised until the summit has its true height. */
function levelHills() {
  const raised = Object.values(HILLS).map(shapeOf);
  for (let round = 0; round < 40; round++) {
    for (const hill of raised) {
      const now = raised.reduce(
        (sum, other) => sum + other.rise * shareOf(other, ...hill.at),
        baseAt(...hill.at),
      );
      hill.rise = Math.max(0, hill.rise + hill.height - now);
    }
  }
  return raised;
}

/**
 * On the northern hills a crossing is level and the block between two crossings is steep, which throws a fast car into the
 * air. So there the ground takes its height from a place nearer to the crossing.
 * @returns {(x: number, z: number) => [x: number, z: number]}
 */
function stepStreets() {
  const [toGrid, toGround] = [groundToGrid(NORTH), gridToGround(NORTH)];
  const columns = Object.values(NORTH.columns).toSorted((a, b) => a - b);
  const rows = Object.values(NORTH.rows).toSorted((a, b) => a - b);
  const [levelAcross, levelUp] = [24 / NORTH.step[0], 24 / NORTH.step[1]];
  return (x, z) => {
    const [column, row] = toGrid(x, z);
    const isOnHills = column > -16 && column < 13 && row > 5 && row < 29;
    if (!isOnHills) return [x, z];
    const [x1, z1] = toGround(steepen(column, columns, levelAcross), steepen(row, rows, levelUp));
    return [x1, z1];
  };
}

/** @param {number} at @param {readonly number[]} streets @param {number} level */
function steepen(at, streets, level) {
  const next = streets.findIndex((street) => street > at);
  const [from, to] = [streets[next - 1], streets[next]];
  if (from === undefined || to === undefined) return at;
  const share = (at - from - level) / (to - from - 2 * level);
  return from + (to - from) * Math.min(1, Math.max(0, share));
}
