// The heights of the globe's land and sea floor.
import sharp from "sharp";
import { crestedNoise, layeredNoise } from "../kit/noise.mjs";
import { direction } from "./coasts.mjs";
import { PLATEAUS, RANGES, spotsOf } from "./geography.mjs";

/** Of the globe's radius. The room reads heights between these two. */
const [FLOOR, TOP] = [-0.03, 0.07];
const HIGHEST = 0.047;
/** How fast the sea floor falls, in degrees from the shore. */
const SHELF = 10;

/** @typedef {Readonly<{ width: number, height: number, values: Float32Array, mountains: Float32Array }>} Heights */

/**
 * In radii of the globe, and how mountainous the land is, from 0 to 1.
 * @param {Float32Array} shores @param {number} width @param {number} height
 * @returns {Heights}
 */
export function raiseLand(shores, width, height) {
  const mountains = raiseRanges(width, height);
  const plains = new Float32Array(width * height);
  for (const { at, high, wide } of PLATEAUS) {
    raiseAlong(plains, width, height, [at], high, wide[0], wide[1]);
  }

  const values = Float32Array.from(shores, (shore, index) => {
    const [x, y, z] = direction(index % width, Math.floor(index / width), width, height);
    if (shore < 0) {
      const swell = 1 + 0.35 * layeredNoise(x * 5, y * 5, z * 5, 3);
      // Enough of a step that a coast stays a line.
      const near = Math.min(1, -shore / 0.5) * 0.0012;
      return Math.max(FLOOR, -near - 0.028 * (1 - Math.exp((shore / SHELF) * swell)));
    }
    const inland = 1 - Math.exp(-shore / 1.1);
    const hills = Math.max(0, 0.5 + layeredNoise(x * 14 + 3, y * 14, z * 14, 3));
    const crests = 0.5 + 0.75 * crestedNoise(x * 13, y * 13, z * 13, 3);
    const mountain = /** @type {number} */ (mountains[index]) * crests;
    const plain = /** @type {number} */ (plains[index]);
    const rise = 0.0034 * Math.min(1, shore / 0.45) + inland * (0.0032 + 0.0042 * hills);
    return Math.min(TOP, rise + inland * HIGHEST * (mountain + 0.62 * plain * (1 - 0.6 * mountain)));
  });
  return { width, height, values: soften(values, width, height), mountains };
}

/** How mountainous the world is, from 0 to 1. @param {number} width @param {number} height */
export function raiseRanges(width, height) {
  const mountains = new Float32Array(width * height);
  for (const { line, high, wide } of RANGES) {
    raiseAlong(mountains, width, height, spotsOf(line), high, wide, wide);
  }
  return mountains;
}

/** Two bytes a pixel, the high one in red and the low one in green. @param {string} file @param {Heights} heights */
export async function writeRelief(file, { width, height, values }) {
  const pixels = new Uint8Array(3 * width * height);
  values.forEach((value, index) => {
    const exact = Math.round(((value - FLOOR) / (TOP - FLOOR)) * 65_535);
    // Sixteen steps of the high byte are far finer than the mesh; the sea needs only the high byte.
    const kept = value < -0.008 ? exact & 0xff00 : exact & 0xfff0;
    pixels[3 * index] = kept >> 8;
    pixels[3 * index + 1] = kept & 255;
  });
  await sharp(pixels, { raw: { width, height, channels: 3 } })
    .png({ compressionLevel: 9, effort: 10, adaptiveFiltering: true, palette: false })
    .toFile(file);
}

/**
 * @param {Float32Array} map @param {number} width @param {number} height @param {readonly import("./geography.mjs").Spot[]} line
 * @param {number} high @param {number} wideDown @param {number} wideAcross in degrees
 */
function raiseAlong(map, width, height, line, high, wideDown, wideAcross) {
  const degrees = 360 / width;
  const latitudes = line.map(([, latitude]) => latitude);
  const first = Math.floor((90 - Math.max(...latitudes) - 2 * wideDown) / degrees);
  const last = Math.ceil((90 - Math.min(...latitudes) + 2 * wideDown) / degrees);
  for (let row = Math.max(0, first); row <= Math.min(height - 1, last); row++) {
    const latitude = 90 - (row + 0.5) * degrees;
    const squeeze = Math.max(0.05, Math.cos((latitude * Math.PI) / 180));
    for (let column = 0; column < width; column++) {
      const longitude = (column + 0.5) * degrees - 180;
      const away = distanceTo(line, longitude, latitude, squeeze / wideAcross, 1 / wideDown);
      if (away > 2) continue;
      const index = row * width + column;
      map[index] = Math.max(map[index] ?? 0, high * Math.exp(-1.6 * away * away));
    }
  }
}

/**
 * @param {readonly import("./geography.mjs").Spot[]} line @param {number} longitude @param {number} latitude
 * @param {number} across @param {number} down what a degree counts
 */
function distanceTo(line, longitude, latitude, across, down) {
  let least = Number.POSITIVE_INFINITY;
  line.forEach((spot, index) => {
    const next = line[index + 1] ?? spot;
    const [fromX, fromY] = [turned(spot[0] - longitude) * across, (spot[1] - latitude) * down];
    const [alongX, alongY] = [turned(next[0] - spot[0]) * across, (next[1] - spot[1]) * down];
    const length = alongX ** 2 + alongY ** 2 || 1;
    const share = Math.min(1, Math.max(0, -(fromX * alongX + fromY * alongY) / length));
    least = Math.min(least, Math.hypot(fromX + alongX * share, fromY + alongY * share));
  });
  return least;
}

/** The short way round. @param {number} longitude */
function turned(longitude) {
  return ((longitude + 540) % 360) - 180;
}

/** The mesh has a corner every half degree, and would make saws of what is finer. @param {Float32Array} values @param {number} width @param {number} height */
function soften(values, width, height) {
  const at = (/** @type {number} */ column, /** @type {number} */ row) =>
    /** @type {number} */ (
      values[Math.min(height - 1, Math.max(0, row)) * width + ((column + width) % width)]
    );
  return Float32Array.from(values, (_, index) => {
    const [column, row] = [index % width, Math.floor(index / width)];
    let sum = 0;
    for (let down = -1; down <= 1; down++) {
      for (let right = -1; right <= 1; right++) {
        sum += at(column + right, row + down) * (2 - Math.abs(down)) * (2 - Math.abs(right));
      }
    }
    return sum / 16;
  });
}
