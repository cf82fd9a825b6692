// Where a latitude and longitude lie on the city's ground, in map units: x grows eastwards and z southwards.

/** @typedef {readonly [latitude: number, longitude: number]} Place */
/** @typedef {readonly [x: number, z: number]} Spot */

const UNITS_PER_KM = 4.2;
/** How far the ground reaches each way. */
export const GROUND_SIDE = 160;

const ORIGIN = { latitude: 37.77927, longitude: -122.41924 };

/** Two islands that lie too far out for the picture are moved nearer: kilometres east and north, and by how much. */
const MOVED = [
  { east: [3.5, 6], north: [2.5, 6.2], by: [0.77, -2.52] },
  { east: [-0.9, 0.25], north: [4.85, 5.65], by: [0.86, 0.755] },
];

/** @param {Place} place @returns {Spot} */
export function spotOf([latitude, longitude]) {
  let east = (longitude - ORIGIN.longitude) * 111.32 * Math.cos((ORIGIN.latitude * Math.PI) / 180);
  let north = (latitude - ORIGIN.latitude) * 110.574;
  const moved = MOVED.find((box) => isBetween(east, box.east) && isBetween(north, box.north));
  east += moved?.by[0] ?? 0;
  north += moved?.by[1] ?? 0;
  return [GROUND_SIDE / 2 + east * UNITS_PER_KM, GROUND_SIDE / 2 - north * UNITS_PER_KM];
}

/** In map units. @param {number} length */
export const metres = (length) => (length / 1000) * UNITS_PER_KM;

/** @param {number} value @param {readonly number[]} range */
const isBetween = (value, [least = 0, most = 0]) => value >= least && value <= most;
