// Where trees, pines, cacti and peaks stand on the globe: groves rather than an even sprinkle.
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { direction } from "./coasts.mjs";

/** @typedef {import("./land-picture.mjs").Color} Color */
/** @typedef {[longitude: number, latitude: number, turn: number, size: number, pick: number]} Place */

/**
 * `apart` is the least distance between two of a kind, in radians. `grows` tells how much one likes a place, from 0 to 1.
 * @typedef {{ height: number, mountain: number, latitude: number, color: Color }} Ground
 * @type {Record<"peak" | "tree" | "pine" | "cactus", { apart: number, most: number, grows: (ground: Ground) => number }>}
 */
const KINDS = {
  peak: { apart: 0.042, most: 130, grows: ({ mountain }) => (mountain > 0.3 ? mountain * 1.3 : 0) },
  pine: {
    apart: 0.026,
    most: 330,
    grows: ({ height, latitude, color }) =>
      height < 0.02 && Math.abs(latitude) > 40 && Math.abs(latitude) < 69
        ? near(color, [95, 159, 116], 34) + near(color, [111, 165, 127], 30)
        : 0,
  },
  tree: {
    apart: 0.028,
    most: 420,
    grows: ({ height, latitude, color: [red, green, blue] }) =>
      height < 0.02 && Math.abs(latitude) < 55
        ? Math.min(1, Math.max(0, (green - Math.max(red, blue) - 22) / 42))
        : 0,
  },
  cactus: {
    apart: 0.07,
    most: 46,
    grows: ({ height, latitude, color }) =>
      height < 0.02 && Math.abs(latitude) < 38 ? near(color, [232, 192, 130], 40) : 0,
  },
};

/**
 * @param {Float32Array} shores @param {import("./relief.mjs").Heights} heights
 * @param {(latitude: number, longitude: number) => Color} colorAt the land's own colour
 * @returns {Record<keyof typeof KINDS, Place[]>}
 */
export function scatterPlaces(shores, { width, height, values, mountains }, colorAt) {
  const random = createRandom(2027);
  /** @type {[number, number, number][]} */
  const taken = [];
  const places = Object.entries(KINDS).map(([kind, { apart, most, grows }]) => {
    /** @type {Place[]} */
    const found = [];
    /** @type {[number, number, number][]} */
    const own = [];
    for (let attempt = 0; attempt < 60_000 && found.length < most; attempt++) {
      const latitude = 90 - (Math.acos(2 * random() - 1) * 180) / Math.PI;
      const longitude = random() * 360 - 180;
      const column = Math.floor(((longitude + 180) / 360) * width);
      const row = Math.floor(((90 - latitude) / 180) * height);
      const index = row * width + column;
      const at = direction(column, row, width, height);
      const ground = {
        height: values[index] ?? 0,
        mountain: mountains[index] ?? 0,
        latitude,
        color: colorAt(latitude, longitude),
      };
      const grove = kind === "peak" ? 1 : 0.5 + 2.2 * layeredNoise(at[0] * 7, at[1] * 7, at[2] * 7, 2);
      if ((shores[index] ?? 0) < 0.9 || random() > grows(ground) * grove) continue;
      if (own.some((other) => isNear(at, other, apart)) || taken.some((other) => isNear(at, other, 0.022)))
        continue;
      own.push(at);
      const size =
        kind === "peak" ? 0.55 + 0.6 * Math.min(1, ground.mountain) + 0.15 * random() : 0.72 + 0.5 * random();
      found.push(
        /** @type {Place} */ ([longitude, latitude, random() * 2 * Math.PI, size, random()].map(round)),
      );
    }
    taken.push(...own);
    return [kind, found];
  });
  return Object.fromEntries(places);
}

/** @param {readonly number[]} at @param {readonly number[]} other @param {number} radians */
function isNear(at, other, radians) {
  return Math.hypot(...at.map((part, axis) => part - (other[axis] ?? 0))) < radians;
}

/** @param {Color} color @param {Color} wanted @param {number} reach */
function near(color, wanted, reach) {
  const away = Math.hypot(...color.map((part, index) => part - (wanted[index] ?? 0)));
  return Math.max(0, 1 - away / reach);
}

/** @param {number} value */
function round(value) {
  return Math.round(value * 100) / 100;
}
