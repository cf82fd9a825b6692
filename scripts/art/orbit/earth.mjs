// The ground as the room's Earth reads it: green, sand or ice by its colour, a shade lighter or darker by its relief, and
// the sea by its opacity.
import { createCanvas } from "@napi-rs/canvas";
import { geoArea } from "d3-geo";
import sharp from "sharp";
import land from "world-atlas/land-10m.json" with { type: "json" };
import { direction } from "../globe/coasts.mjs";
import { LAKES, spotsOf } from "../globe/geography.mjs";
import { paintWash } from "../globe/land-picture.mjs";
import { raiseRanges } from "../globe/relief.mjs";
import { crestedNoise, layeredNoise } from "../kit/noise.mjs";
import { landPolygons, mapPath } from "../kit/world-map.mjs";
import { toLinear, toScreen } from "../oklab.mjs";
import { clamp, smoothstep } from "../smoothstep.mjs";
import { RIVERS } from "./rivers.mjs";

/** @typedef {readonly [red: number, green: number, blue: number]} Light */

const [WIDTH, HEIGHT] = [4096, 2048];
/** The mountains' map is coarser. */
const COARSER = 4;

/** As light, not as a screen has them. @type {Record<"green" | "sand" | "ice", Light>} */
const GROUND = { green: [0.13, 0.26, 0.09], sand: [0.64, 0.42, 0.18], ice: [0.76, 0.78, 0.82] };

/** How much lighter and darker the relief makes each. */
const RELIEF = { green: 0.085, sand: 0.08, ice: 0.07 };

/** Fewer shades make a smaller file, and the room tells no more apart. */
const SHADES = 48;

/** In degrees to the north and to the east. */
const DESERT_REACH = /** @type {const} */ ([
  [0, 0],
  [1.2, 0],
  [-1.2, 0],
  [0, 2],
  [0, -2],
]);

/** @param {string} file */
export async function paintEarth(file) {
  const cover = drawShapes((context, path) => {
    context.beginPath();
    for (const polygon of landPolygons(land)) {
      // A few tiny islands run the other way round, as if all but them were land.
      if (geoArea(polygon) < 2 * Math.PI) path(polygon);
    }
    context.fill();
    context.globalCompositeOperation = "destination-out";
    for (const { shore, wide } of LAKES) {
      context.lineWidth = (wide * WIDTH) / 360;
      context.beginPath();
      path(lineOf(shore));
      context.stroke();
      context.fill();
    }
  });
  const rivers = drawRivers(1.3);
  // In a desert, all that grows does so along them.
  const banks = drawRivers(3.4);
  const heights = raiseHeights(cover);
  const wash = paintWash();

  const pixels = new Uint8Array(4 * WIDTH * HEIGHT);
  for (let row = 0; row < HEIGHT; row++) {
    const latitude = 90 - ((row + 0.5) / HEIGHT) * 180;
    for (let column = 0; column < WIDTH; column++) {
      const index = row * WIDTH + column;
      pixels[4 * index + 3] = 255 - (cover[index] ?? 0);
      if (!isNearLand(cover, column, row)) continue;
      const longitude = ((column + 0.5) / WIDTH) * 360 - 180;
      const [x, y, z] = direction(column, row, WIDTH, HEIGHT);
      const stray = 2.6 * layeredNoise(x * 14, y * 14, z * 14, 4);
      const [north, east] = [latitude + stray, longitude + stray * 1.3];
      const [, , blue] = lightOf(wash(north, east));
      // Deserts reach the sea, short of which their washes end.
      const dryness = Math.max(
        ...DESERT_REACH.map(([up, right]) => {
          const [red, green] = lightOf(wash(north + up, east + right));
          return red - green;
        }),
      );
      const high = heights.mountains(column, row);
      const height = heights.at(column, row);
      const ice = Math.max(
        smoothstep(0.42, 0.8, blue),
        smoothstep(0.46, 0.6, height * (0.7 + 0.3 * smoothstep(20, 50, Math.abs(latitude)))),
      );
      const sand = smoothstep(0.03, 0.2, dryness) * (1 - (banks[index] ?? 0) / 255);
      const slope = heights.at(column + 1, row) - heights.at(column - 1, row);
      const fields = layeredNoise(x * 55, y * 75, z * 55, 3);
      const relief =
        clamp(slope * 6, -0.8, 0.8) * smoothstep(0.04, 0.2, high) +
        // On the plains, fields and woods lie in patches.
        (Math.abs(fields) > 0.2 ? Math.sign(fields) * 0.62 : 0) * (1 - smoothstep(0.1, 0.3, high)) +
        // Beside snow, all else would look black.
        smoothstep(0.3, 0.46, height) * (1 - ice) -
        ((rivers[index] ?? 0) / 255) * 0.6;
      pixels.set(colorOf(sand, ice, relief), 4 * index);
    }
  }
  await sharp(pixels, { raw: { width: WIDTH, height: HEIGHT, channels: 4 } })
    // The land's colours lie where the picture is transparent.
    .webp({ lossless: true, exact: true, effort: 6 })
    .toFile(file);
}

/** @param {readonly [red: number, green: number, blue: number]} color as screens have it, up to 255 @returns {Light} */
function lightOf([red, green, blue]) {
  return [toLinear(red / 255), toLinear(green / 255), toLinear(blue / 255)];
}

/** @param {number} sand @param {number} ice @param {number} relief from -1 to 1 */
function colorOf(sand, ice, relief) {
  const amount =
    (RELIEF.green * (1 - sand) + RELIEF.sand * sand) * (1 - ice) + RELIEF.ice * ice * (relief < 0 ? 1 : 0.4);
  return GROUND.green.map((green, channel) => {
    const bare = green + ((GROUND.sand[channel] ?? 0) - green) * sand;
    const light = bare + ((GROUND.ice[channel] ?? 0) - bare) * ice + clamp(relief, -1, 1) * amount;
    return Math.round((Math.round(toScreen(light) * SHADES) / SHADES) * 255);
  });
}

/** Ridges where the great ranges are, from 0 to 1. @param {Uint8Array} cover */
function raiseHeights(cover) {
  const [width, height] = [WIDTH / COARSER, HEIGHT / COARSER];
  const ranges = raiseRanges(width, height);
  /** @param {number} column @param {number} row */
  const mountains = (column, row) => {
    const [x, y] = [(column + 0.5) / COARSER - 0.5, (row + 0.5) / COARSER - 0.5];
    const [left, top] = [Math.floor(x), Math.floor(y)];
    const at = (/** @type {number} */ right, /** @type {number} */ down) =>
      ranges[Math.min(height - 1, Math.max(0, top + down)) * width + ((left + right + width) % width)] ?? 0;
    const [dx, dy] = [x - left, y - top];
    return (at(0, 0) * (1 - dx) + at(1, 0) * dx) * (1 - dy) + (at(0, 1) * (1 - dx) + at(1, 1) * dx) * dy;
  };
  const values = new Float32Array(WIDTH * HEIGHT);
  for (let row = 0; row < HEIGHT; row++) {
    for (let column = 0; column < WIDTH; column++) {
      if (!isNearLand(cover, column, row)) continue;
      const high = mountains(column, row);
      if (high < 0.02) continue;
      const [x, y, z] = direction(column, row, WIDTH, HEIGHT);
      values[row * WIDTH + column] = high * (0.35 + 0.9 * crestedNoise(x * 78, y * 78, z * 78, 3));
    }
  }
  return {
    mountains,
    at: (/** @type {number} */ column, /** @type {number} */ row) =>
      values[row * WIDTH + ((column + WIDTH) % WIDTH)] ?? 0,
  };
}

/** The soft looks of the surroundings reach over the shore. @param {Uint8Array} cover @param {number} column @param {number} row */
function isNearLand(cover, column, row) {
  for (const down of [-12, 0, 12]) {
    const line = Math.min(HEIGHT - 1, Math.max(0, row + down)) * WIDTH;
    for (const right of [-12, -6, 0, 6, 12]) {
      if (cover[line + ((column + right + WIDTH) % WIDTH)]) return true;
    }
  }
  return false;
}

/** @param {number} width in pixels */
function drawRivers(width) {
  return drawShapes((context, path) => {
    context.lineWidth = width;
    context.beginPath();
    for (const course of RIVERS) path(meandering(course));
    context.stroke();
  });
}

/** How much of each pixel they cover, up to 255. @param {(context: import("@napi-rs/canvas").SKRSContext2D, path: ReturnType<typeof mapPath>) => void} draw */
function drawShapes(draw) {
  const context = createCanvas(WIDTH, HEIGHT).getContext("2d");
  context.lineJoin = "round";
  context.lineCap = "round";
  draw(context, mapPath(context));
  const { data } = context.getImageData(0, 0, WIDTH, HEIGHT);
  return Uint8Array.from({ length: WIDTH * HEIGHT }, (_, index) => data[4 * index + 3] ?? 0);
}

/** @param {string} spots */
function lineOf(spots) {
  return /** @type {any} */ ({ type: "LineString", coordinates: spotsOf(spots) });
}

/** A river between the spots of its course. @param {string} course */
function meandering(course) {
  const spots = spotsOf(course);
  const coordinates = spots.flatMap(([longitude, latitude], index) => {
    const [nextLongitude, nextLatitude] = spots[index + 1] ?? [longitude, latitude];
    const steps = Math.max(
      1,
      Math.ceil(Math.hypot(nextLongitude - longitude, nextLatitude - latitude) / 0.25),
    );
    return Array.from({ length: steps }, (_, step) => {
      const [x, y] = [
        longitude + ((nextLongitude - longitude) * step) / steps,
        latitude + ((nextLatitude - latitude) * step) / steps,
      ];
      return [x + 0.5 * layeredNoise(x, y, 3, 3), y + 0.5 * layeredNoise(x, y, 8, 3)];
    });
  });
  return /** @type {any} */ ({ type: "LineString", coordinates });
}
