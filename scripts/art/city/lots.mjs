// What stands on a neighbourhood's lots, in metres. A later area lies over the earlier ones.
import { isInside } from "./geometry.mjs";
import { spotOf } from "./places.mjs";

/** @typedef {import("./places.mjs").Place} Place */
/** @typedef {import("./places.mjs").Spot} Spot */
/**
 * @typedef {object} Lot
 * @property {readonly [least: number, most: number]} front along the street
 * @property {readonly [least: number, most: number]} depth
 * @property {readonly [least: number, most: number]} height
 * @property {number} [rows] how many stand behind each other
 */

/** @type {Lot} */
const HOUSES = { front: [10.5, 13.5], depth: [17, 20.5], height: [8, 13] };
/** @type {Lot} */
const BUNGALOWS = { front: [10, 12], depth: [16, 19], height: [6.5, 9] };
/** @type {Lot} */
const FLATS = { front: [13, 19], depth: [19, 26], height: [11, 22] };
/** @type {Lot} */
const HOTELS = { front: [18, 28], depth: [24, 31], height: [18, 42] };
/** @type {Lot} */
const OFFICES = { front: [26, 38], depth: [26, 33], height: [26, 60], rows: 2 };
/** @type {Lot} */
const WAREHOUSES = { front: [22, 40], depth: [24, 42], height: [7, 18], rows: 2 };
/** @type {Lot} */
const WORKS = { front: [30, 55], depth: [30, 48], height: [6, 12], rows: 2 };

/** @type {readonly (readonly [Lot, ...area: Place[]])[]} */
const AREAS = [
  // West of the hills, and around them.
  [
    BUNGALOWS,
    [37.79, -122.52],
    [37.79, -122.4585],
    [37.765, -122.4585],
    [37.735, -122.447],
    [37.705, -122.44],
    [37.705, -122.52],
  ],
  [BUNGALOWS, [37.7335, -122.435], [37.738, -122.385], [37.705, -122.385], [37.705, -122.44]],
  [
    FLATS,
    [37.807, -122.426],
    [37.812, -122.4],
    [37.795, -122.4],
    [37.786, -122.405],
    [37.776, -122.419],
    [37.786, -122.4245],
  ],
  [
    WAREHOUSES,
    [37.787, -122.4045],
    [37.786, -122.386],
    [37.77, -122.386],
    [37.7698, -122.419],
    [37.7755, -122.419],
  ],
  [
    WORKS,
    [37.77, -122.3935],
    [37.776, -122.3925],
    [37.776, -122.37],
    [37.738, -122.36],
    [37.738, -122.3905],
    [37.749, -122.404],
    [37.7505, -122.3935],
  ],
  [
    HOTELS,
    [37.7895, -122.4165],
    [37.7925, -122.4045],
    [37.786, -122.4045],
    [37.7795, -122.4145],
    [37.7845, -122.4175],
  ],
  [
    OFFICES,
    [37.797, -122.4045],
    [37.7985, -122.3985],
    [37.7955, -122.392],
    [37.7865, -122.3915],
    [37.7845, -122.4025],
    [37.7875, -122.4065],
  ],
];

const areas = AREAS.map(([lot, ...area]) => ({ lot, area: area.map(spotOf) })).reverse();

/** @param {Spot} spot */
export const lotAt = (spot) => areas.find(({ area }) => isInside(area, spot))?.lot ?? HOUSES;

/** Paved between its buildings. @param {Spot} spot */
export const isIndustrial = (spot) => (lotAt(spot).rows ?? 1) > 1;

/** Where the towers stand: the tallest in metres, and how far they thin out, in map units. */
const SKYLINE = /** @type {const} */ ([
  { at: [37.7905, -122.3975], tallest: 230, reach: 1.1 },
  { at: [37.7935, -122.401], tallest: 190, reach: 0.95 },
  { at: [37.7865, -122.3925], tallest: 150, reach: 0.7 },
  { at: [37.7758, -122.4155], tallest: 120, reach: 0.3 },
  { at: [37.7925, -122.4125], tallest: 85, reach: 0.5 },
]).map((group) => ({ ...group, at: spotOf(group.at) }));

/** How high a tower may stand there. @param {Spot} spot */
export const skylineAt = ([x, z]) =>
  Math.max(
    ...SKYLINE.map(
      ({ at, tallest, reach }) => tallest * Math.exp(-((x - at[0]) ** 2 + (z - at[1]) ** 2) / reach ** 2),
    ),
  );
