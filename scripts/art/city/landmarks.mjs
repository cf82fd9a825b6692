// Ground that the city's own landmarks stand on, which no house may reach: the middle, and metres to each side.
import { isInside } from "./geometry.mjs";
import { metres, spotOf } from "./places.mjs";

/** @typedef {import("./places.mjs").Place} Place */
/** @typedef {import("./places.mjs").Spot} Spot */

/** @type {Readonly<Record<string, readonly [at: Place, east: number, south: number]>>} */
const LANDMARKS = {
  "City Hall": [[37.7789, -122.4194], 145, 170],
  "Grace Cathedral": [[37.79184, -122.4129], 130, 90],
  "Chinatown's gate": [[37.79073, -122.40575], 24, 20],
  "Mission Dolores": [[37.7642, -122.4268], 90, 75],
  "Castro Theatre": [[37.76212, -122.4346], 60, 45],
  // The corner between it and the viewer.
  "the rainbow crossing": [[37.76067, -122.43527], 29, 29],
  "the pyramid": [[37.7952, -122.4028], 45, 45],
  "the crown tower": [[37.7897, -122.3966], 70, 50],
  "the clock tower": [[37.7955, -122.3934], 60, 110],
  "Coit Tower": [[37.80237, -122.40582], 75, 75],
  "the ballpark": [[37.7786, -122.3892], 120, 120],
  "the painted ladies": [[37.7762, -122.4328], 30, 55],
  "the Palace of Fine Arts": [[37.8029, -122.4484], 90, 110],
  "the crooked street": [[37.8021, -122.4187], 75, 26],
  "Sutro Tower": [[37.7552, -122.4528], 45, 45],
  "Ghirardelli Square": [[37.8058, -122.4229], 60, 50],
  "the wharf": [[37.8088, -122.4155], 110, 25],
  "the sea lions' pier": [[37.8095, -122.4105], 70, 60],
  "the cliff house": [[37.77846, -122.5141], 45, 45],
};

/** The waterfront's piers and promenade: the bay's side of the road along it. @type {readonly Place[]} */
const WATERFRONT = [
  [37.7783, -122.3902],
  [37.7805, -122.3893],
  [37.784, -122.3884],
  [37.7885, -122.3888],
  [37.793, -122.3922],
  [37.7956, -122.3938],
  [37.8, -122.3983],
  [37.8034, -122.4016],
  [37.806, -122.4052],
  [37.8079, -122.4092],
  [37.8088, -122.4129],
  [37.82, -122.4129],
  [37.82, -122.38],
  [37.7775, -122.38],
  [37.7775, -122.3897],
];
const waterfront = WATERFRONT.map(spotOf);

const areas = Object.values(LANDMARKS).map(([at, east, south]) => ({
  at: spotOf(at),
  east: metres(east),
  south: metres(south),
}));

/** @param {Spot} spot */
export const isWaterfront = (spot) => isInside(waterfront, spot);

/** @param {Spot} spot */
export const isLandmark = ([x, z]) =>
  isWaterfront([x, z]) ||
  areas.some(({ at, east, south }) => Math.abs(x - at[0]) < east && Math.abs(z - at[1]) < south);
