// How dense the clouds are, on a picture that repeats both ways: fields of puffs, veils that the wind draws out, clear sky.
import sharp from "sharp";
import { smoothstep } from "../smoothstep.mjs";

const SIZE = 1024;
/** Fewer of them make a smaller file. */
const SHADES = 96;
/** Pixels that the wind draws a veil out to each side. */
const REACH = 34;

/** Which share of the sky they cover. The higher, the less. */
const CLEARNESS = 2.6;

/** @param {string} file */
export async function paintClouds(file) {
  // No cloud may be so large that one sees it again where the picture repeats: the room makes the weather, by laying this
  // picture over itself much enlarged.
  const threads = map((x, y) => fractal(x * 48, y * 48, 3, 48));
  const wind = map((x, y) => 0.3 + 1.5 * fractal(x * 5 + 0.4, y * 5 + 0.7, 2, 5));
  const veils = map((x, y) => drawnOut(threads, wind, x, y));
  const density = map((x, y) => {
    const bentX = x + 0.03 * (fractal(x * 11 + 5.2, y * 11, 2, 11) - 0.5);
    const bentY = y + 0.03 * (fractal(x * 11, y * 11 + 8.7, 2, 11) - 0.5);
    const puffs =
      0.55 * billows(bentX, bentY, 21) + 0.3 * billows(bentX, bentY, 47) + 0.15 * billows(x, y, 101);
    const isVeiled = smoothstep(0.5, 0.62, fractal(x * 8 + 0.3, y * 8 + 0.1, 2, 8));
    const heaps = 1.5 * fractal(x * 10, y * 10, 3, 10) + 0.75 * puffs;
    return heaps * (1 - 0.55 * isVeiled) + 1.8 * (read(veils, x, y) - 0.22) * isVeiled;
  });

  const pixels = new Uint8Array(3 * SIZE * SIZE);
  ranked(density).forEach((rank, index) => {
    const shade = Math.round(rank ** CLEARNESS * SHADES) / SHADES;
    pixels.fill(Math.round(shade * 255), 3 * index, 3 * index + 3);
  });
  await sharp(pixels, { raw: { width: SIZE, height: SIZE, channels: 3 } })
    .webp({ lossless: true, exact: true, effort: 6 })
    .toFile(file);
}

/** Which share of all values lies below each. @param {Float32Array} values */
function ranked(values) {
  const sorted = values.slice().sort();
  return values.map((value) => {
    let [low, high] = [0, sorted.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (/** @type {number} */ (sorted[middle]) < value) low = middle + 1;
      else high = middle;
    }
    return low / sorted.length;
  });
}

/** Round heads that press against each other, from 0 to 1. @param {number} x @param {number} y @param {number} cells */
function billows(x, y, cells) {
  const [atX, atY] = [x * cells, y * cells];
  const [left, top] = [Math.floor(atX), Math.floor(atY)];
  let nearest = 1;
  for (let row = top - 1; row <= top + 1; row++) {
    for (let column = left - 1; column <= left + 1; column++) {
      const headX = column + cellAt(column, row, cells);
      const headY = row + cellAt(column + 11, row + 5, cells);
      nearest = Math.min(nearest, Math.hypot(headX - atX, headY - atY));
    }
  }
  return 1 - nearest * nearest;
}

/** The mean along the wind. @param {Float32Array} threads @param {Float32Array} wind @param {number} x @param {number} y */
function drawnOut(threads, wind, x, y) {
  let sum = read(threads, x, y);
  for (const way of [-1, 1]) {
    let [atX, atY] = [x, y];
    for (let step = 0; step < REACH; step += 2) {
      const angle = read(wind, atX, atY) * 2;
      atX += (way * 2 * Math.cos(angle)) / SIZE;
      atY += (way * 2 * Math.sin(angle)) / SIZE;
      sum += read(threads, atX, atY);
    }
  }
  return sum / (REACH + 1);
}

/** @param {(x: number, y: number) => number} valueAt for places from 0 to 1 */
function map(valueAt) {
  return Float32Array.from({ length: SIZE * SIZE }, (_, index) =>
    valueAt((index % SIZE) / SIZE, Math.floor(index / SIZE) / SIZE),
  );
}

/** @param {Float32Array} values @param {number} x @param {number} y */
function read(values, x, y) {
  const wrap = (/** @type {number} */ at) => ((Math.round(at * SIZE) % SIZE) + SIZE) % SIZE;
  return values[wrap(y) * SIZE + wrap(x)] ?? 0;
}

/** Smooth noise with ever finer lumps on it, from 0 to 1, that repeats after so many cells. @param {number} x @param {number} y @param {number} octaves @param {number} cells */
function fractal(x, y, octaves, cells) {
  let [sum, reach] = [0, 0];
  for (let octave = 0; octave < octaves; octave++) {
    const finer = 2 ** octave;
    sum += lumps(x * finer + 17 * octave, y * finer + 31 * octave, cells * finer) / finer;
    reach += 1 / finer;
  }
  return sum / reach;
}

/** @param {number} x @param {number} y @param {number} cells */
function lumps(x, y, cells) {
  const [left, top] = [Math.floor(x), Math.floor(y)];
  const [across, down] = [smoothstep(0, 1, x - left), smoothstep(0, 1, y - top)];
  const line = (/** @type {number} */ row) =>
    cellAt(left, row, cells) * (1 - across) + cellAt(left + 1, row, cells) * across;
  return line(top) * (1 - down) + line(top + 1) * down;
}

/** A number from 0 to 1 for each cell of a grid that repeats. @param {number} column @param {number} row @param {number} cells */
function cellAt(column, row, cells) {
  const wrap = (/** @type {number} */ at) => ((at % cells) + cells) % cells;
  let hash = Math.imul(wrap(column), 0x27d4eb2d) ^ Math.imul(wrap(row), 0x165667b1);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}
