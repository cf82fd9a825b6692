// What covers the ground: the map file's land cells.
import { createRandom } from "../kit/random.mjs";
import { between, distance, fillArea } from "./geometry.mjs";
import { gridToGround } from "./grid-places.mjs";
import { GRIDS } from "./grids.mjs";
import { isLandmark } from "./landmarks.mjs";
import { isIndustrial } from "./lots.mjs";
import { PARKS, SQUARES } from "./parks.mjs";
import { GROUND_SIDE, metres, spotOf } from "./places.mjs";
import { BEACHES, LAKES, LANDS } from "./shores.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */

export const LAND = { Water: 0, Land: 1, Park: 2, Beach: 3 };
/** Cells per map unit. */
export const LAND_STEP = 8;
export const LAND_SIDE = GROUND_SIDE * LAND_STEP;

/** The squares' corners, one pavement in from their streets. @type {readonly (readonly Spot[])[]} */
export const SQUARE_AREAS = SQUARES.map(([west, east, south, north]) => {
  const grid = GRIDS.find(
    ({ columns, rows }) => west in columns && east in columns && south in rows && north in rows,
  );
  if (!grid) throw new Error(`No neighbourhood has a block between ${west}, ${east}, ${south} and ${north}`);
  const place = gridToGround(grid);
  const [inX, inZ] = [10 / grid.step[0], 10 / grid.step[1]];
  const [first = 0, last = 0] = [grid.columns[west], grid.columns[east]].toSorted((a = 0, b = 0) => a - b);
  const [low = 0, high = 0] = [grid.rows[south], grid.rows[north]].toSorted((a = 0, b = 0) => a - b);
  return [
    place(first + inX, high - inZ),
    place(last - inX, high - inZ),
    place(last - inX, low + inZ),
    place(first + inX, low + inZ),
  ];
});

export const PARK_AREAS = Object.values(PARKS).map((park) => park.map(spotOf));

export function drawLand() {
  const cells = new Uint8Array(LAND_SIDE * LAND_SIDE);
  /** @param {readonly Spot[]} area @param {number} kind */
  const cover = (area, kind) =>
    fillArea(area, LAND_SIDE, LAND_STEP, (index) => {
      if (cells[index] !== LAND.Water) cells[index] = kind;
    });
  for (const shore of Object.values(LANDS)) {
    fillArea(weather(shore.map(spotOf)), LAND_SIDE, LAND_STEP, (index) => {
      cells[index] = LAND.Land;
    });
  }
  for (const lake of LAKES) cover(weather(lake.map(spotOf)), LAND.Water);
  for (const park of PARK_AREAS) cover(park, LAND.Park);
  for (const square of SQUARE_AREAS) cover(square, LAND.Park);
  for (const beach of BEACHES) cover(drift(beach.map(spotOf)), LAND.Beach);
  return cells;
}

/** A coast with its long stretches bent a little and its corners worn round. @param {readonly Spot[]} shore @returns {readonly Spot[]} */
function weather(shore) {
  const random = createRandom(1849);
  /** @type {readonly Spot[]} */
  let coast = shore;
  for (let round = 0; round < 3; round++) {
    coast = coast.flatMap((from, index) => {
      const to = coast[(index + 1) % coast.length] ?? from;
      const length = distance(from, to);
      if (length < metres(350)) return [from];
      const [x, z] = between(from, to, 0.4 + 0.2 * random());
      const bend = 0.16 * (random() - 0.5);
      return [from, /** @type {Spot} */ ([x + (to[1] - from[1]) * bend, z - (to[0] - from[0]) * bend])];
    });
  }
  const wear = metres(70);
  return coast.flatMap((corner, index) => {
    const [before, after] = [coast.at(index - 1) ?? corner, coast[(index + 1) % coast.length] ?? corner];
    return [before, after].map((other) =>
      between(corner, other, Math.min(0.3, wear / (distance(corner, other) || 1))),
    );
  });
}

/** Sand ends where the wind took it: a straight edge would show long steps. @param {readonly Spot[]} beach @returns {readonly Spot[]} */
function drift(beach) {
  const random = createRandom(1775);
  return beach.flatMap((from, index) => {
    const to = beach[(index + 1) % beach.length] ?? from;
    const count = Math.ceil(distance(from, to) / metres(160));
    return Array.from({ length: count }, (_, place) => {
      const [x, z] = between(from, to, place / count);
      return /** @type {Spot} */ ([x + metres(40) * (random() - 0.5), z + metres(30) * (random() - 0.5)]);
    });
  });
}

/** @param {Uint8Array} cells @param {number} x @param {number} z */
export function landAt(cells, x, z) {
  const [column, row] = [Math.floor(x * LAND_STEP), Math.floor(z * LAND_STEP)];
  const isOnGround = column >= 0 && row >= 0 && column < LAND_SIDE && row < LAND_SIDE;
  return (isOnGround && cells[row * LAND_SIDE + column]) || LAND.Water;
}

/**
 * What nobody built on is green: the freeways' verges, schoolyards, and slopes between two neighbourhoods.
 * @param {Uint8Array} cells @param {readonly { x: number, z: number }[]} buildings
 */
export function growGreens(cells, buildings) {
  const built = new Set(
    buildings.map(({ x, z }) => Math.floor(z * LAND_STEP) * LAND_SIDE + Math.floor(x * LAND_STEP)),
  );
  const distances = distancesFrom((index) => built.has(index), 450);
  return cells.map((kind, index) => {
    const away = distances[index] ?? 0;
    if (kind !== LAND.Land || away < metres(52) || away > metres(400)) return kind;
    /** @type {Spot} */
    const spot = [((index % LAND_SIDE) + 0.5) / LAND_STEP, (Math.floor(index / LAND_SIDE) + 0.5) / LAND_STEP];
    return isLandmark(spot) || isIndustrial(spot) ? kind : LAND.Park;
  });
}

/**
 * How far each cell lies from where something is, in map units, up to `most` metres.
 * @param {(index: number) => boolean} isThere @param {number} most
 */
export function distancesFrom(isThere, most) {
  const limit = metres(most);
  const distances = new Float32Array(LAND_SIDE * LAND_SIDE).map((_, index) => (isThere(index) ? 0 : limit));
  const [side, straight, slanted] = [LAND_SIDE, 1 / LAND_STEP, Math.SQRT2 / LAND_STEP];
  /** @param {number} index @param {number} way */
  const relax = (index, way) => {
    const own = distances[index] ?? 0;
    const beside = (distances[index - way] ?? limit) + straight;
    const above = (distances[index - way * side] ?? limit) + straight;
    const left = (distances[index - way * (side + 1)] ?? limit) + slanted;
    const right = (distances[index - way * (side - 1)] ?? limit) + slanted;
    distances[index] = Math.min(own, beside, above, left, right);
  };
  for (let index = 0; index < distances.length; index++) relax(index, 1);
  for (let index = distances.length - 1; index >= 0; index--) relax(index, -1);
  return distances;
}
