// Six night clouds in one picture, each inside of the rectangle that the room cuts out.
import { createCanvas } from "@napi-rs/canvas";
import { repaint } from "../garden/repaint.mjs";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { smoothstep } from "../smoothstep.mjs";
import { blend, ramp } from "./brushwork.mjs";

/** @typedef {import("./brushwork.mjs").Rgb} Rgb */

const WIDTH = 2048;
const HEIGHT = 1536;

/** As the room has them: shares, with the height from the foot. */
const PLACES = [
  { u: 0, v: 0.6185, width: 0.4395, height: 0.3815 },
  { u: 0.4414, v: 0.6243, width: 0.4395, height: 0.3757 },
  { u: 0, v: 0.2461, width: 0.4395, height: 0.3698 },
  { u: 0.4414, v: 0.4525, width: 0.2148, height: 0.1634 },
  { u: 0.6582, v: 0.4557, width: 0.2148, height: 0.1602 },
  { u: 0, v: 0.0911, width: 0.2148, height: 0.1523 },
];

const SHADES = ramp("#2b3672", "#42509a", "#6a7cc2", "#a3b4e6", "#e4ecff");
/** From the upper right, a little behind. */
const MOON = [0.5, -0.72, 0.48];

export function paintClouds() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  for (const [index, { u, v, width, height }] of PLACES.entries()) {
    const cloud = paintCloud(Math.floor(width * WIDTH), Math.floor(height * HEIGHT), index);
    context.drawImage(cloud, Math.ceil(u * WIDTH), Math.ceil((1 - v - height) * HEIGHT));
  }
  return canvas;
}

/** @param {number} width @param {number} height @param {number} index each looks different @param {(light: number) => Rgb} shades */
export function paintCloud(width, height, index, shades = SHADES) {
  const canvas = createCanvas(width, height);
  const context = canvas.getContext("2d");
  const random = createRandom(500 + 31 * index);
  const puffs = heap(width, height, random);
  const seen = see(width, height, puffs, index * 7.3, shades);
  const at = (/** @type {number} */ x, /** @type {number} */ y) =>
    x < 0 || y < 0 || x >= width || y >= height ? -1 : Math.floor(y) * width + Math.floor(x);
  const scale = Math.min(width, 2 * height) / 900;
  repaint(
    context,
    { colorAt: (x, y) => seen.colors[at(x, y)], angleAt: (x, y) => seen.angles[at(x, y)] ?? 0 },
    [
      { width: 34 * scale + 4, length: 90 * scale + 10, density: 4, strictness: 60 },
      { width: 15 * scale + 3, length: 60 * scale + 8, density: 3, strictness: 40, unevenness: 9 },
      { width: 7 * scale + 2, length: 42 * scale + 6, density: 1.6, strictness: 34, unevenness: 8 },
    ],
    random,
  );
  trim(context, seen.colors, width, height, index);
  return canvas;
}

/** Round heads on a long flat foot. @param {number} width @param {number} height @param {() => number} random */
function heap(width, height, random) {
  // A long cloud needs more of them to hold together.
  const count = Math.max(26, Math.round((13 * width) / height));
  return Array.from({ length: count }, (_, index) => {
    const across = (index + 0.5) / count;
    const high = Math.sin(Math.PI * across) ** 1.4 * (0.72 + 0.28 * Math.sin(9 * across + 5 * random()));
    const radius = height * (0.07 + 0.15 * high * (0.7 + 0.5 * random()));
    const lift = random() ** 0.7 * high * height * 0.5;
    return {
      x: width * (0.1 + 0.8 * across) + (random() - 0.5) * width * 0.05,
      y: height * 0.74 - lift,
      radius,
      near: random() + (lift / height) * -0.9,
    };
  });
}

/** What each pixel shows: the nearest head there, as the moon lights it. @param {number} width @param {number} height @param {ReturnType<typeof heap>} puffs @param {number} seed @param {(light: number) => Rgb} shades */
function see(width, height, puffs, seed, shades) {
  /** @type {(Rgb | undefined)[]} */
  const colors = new Array(width * height);
  const angles = new Float32Array(width * height);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Heads are lumpy themselves.
      const wander = height * 0.05;
      const px = x + wander * layeredNoise(x / (height * 0.1), y / (height * 0.1), seed, 3);
      const py = y + wander * layeredNoise(x / (height * 0.1), y / (height * 0.1), seed + 50, 3);
      let best = Number.NEGATIVE_INFINITY;
      let light = 0;
      for (const { x: cx, y: cy, radius, near } of puffs) {
        const [dx, dy] = [(px - cx) / radius, (py - cy) / (radius * 0.92)];
        const bulge = 1 - dx * dx - dy * dy;
        if (bulge <= 0) continue;
        const z = Math.sqrt(bulge);
        const depth = near * height * 0.22 + radius * z;
        if (depth <= best) continue;
        best = depth;
        light = dx * (MOON[0] ?? 0) + dy * (MOON[1] ?? 0) + z * (MOON[2] ?? 0) * 0.35;
        angles[y * width + x] = Math.atan2(dy, dx) + Math.PI / 2;
      }
      if (best === Number.NEGATIVE_INFINITY) continue;
      const high = 1 - y / height;
      const shade = 0.34 + 0.5 * light + 0.34 * (high - 0.45);
      const banded = 0.55 * shade + (0.45 * Math.round(shade * 5)) / 5;
      colors[y * width + x] = blend(shades(banded), shades(0.22), 0.5 * smoothstep(0.6, 0.82, y / height));
    }
  }
  return { colors, angles };
}

/**
 * Cuts off what strokes have left outside of the heads. The foot frays into the air, and nothing touches the rectangle's edge.
 * @param {import("@napi-rs/canvas").SKRSContext2D} context @param {readonly (Rgb | undefined)[]} colors @param {number} width @param {number} height @param {number} seed
 */
function trim(context, colors, width, height, seed) {
  const image = context.getImageData(0, 0, width, height);
  const reach = 1 + Math.round(width / 450);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      let covered = 0;
      for (const [dx, dy] of AROUND) {
        const [nx, ny] = [x + dx * reach, y + dy * reach];
        if (nx >= 0 && ny >= 0 && nx < width && ny < height && colors[ny * width + nx]) covered++;
      }
      const streaks = layeredNoise((x / width) * 5, (y / height) * 34, seed * 3, 3);
      const foot = 1 - smoothstep(0.6, 0.9, y / height + 0.4 * streaks);
      const side = Math.min(x, width - 1 - x, y, height - 1 - y) / (0.04 * height);
      const alpha = (y * width + x) * 4 + 3;
      const kept = smoothstep(0.35, 0.75, covered / AROUND.length) * foot * Math.min(1, side);
      image.data[alpha] = (image.data[alpha] ?? 0) * kept;
    }
  }
  context.putImageData(image, 0, 0);
}

const AROUND = /** @type {const} */ ([
  [0, 0],
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
]);
