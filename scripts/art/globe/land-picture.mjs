// The colours of the land, painted in gouache: washes first, then ever smaller strokes that follow the slopes.
import { createCanvas } from "@napi-rs/canvas";
import sharp from "sharp";
import { CatmullRomCurve3, Vector3 } from "three";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { direction } from "./coasts.mjs";
import { prepareForFilm } from "./film-colors.mjs";
import { BELTS, REGIONS, RIVERS, spotsOf } from "./geography.mjs";

/** @typedef {readonly [red: number, green: number, blue: number]} Color */

/** Twice the map of heights. */
const [WIDTH, HEIGHT] = [4096, 2048];

const BEACH = colorOf("#f6deab");
const ROCK = colorOf("#c9b2a2");
const SHADE = colorOf("#7486a6");
const SUN = colorOf("#fff4d2");
const BANK = colorOf("#6fb765");
const RIVER = colorOf("#58b6c9");
const SNOW = colorOf("#fbfdff");

/** From the first wash to the last touch. `cover` is how often they paint over the whole land. */
const LAYERS = [
  { width: 46, length: 120, cover: 4, unevenness: 9, opacity: 0.95, variety: 0.05 },
  { width: 22, length: 60, cover: 2.6, unevenness: 12, opacity: 0.85, variety: 0.09 },
  { width: 10, length: 30, cover: 2, unevenness: 12, opacity: 0.8, variety: 0.11 },
  { width: 5.5, length: 13, cover: 1.7, unevenness: 10, opacity: 0.85, variety: 0.15 },
];

/**
 * @param {string} file @param {Float32Array} shores @param {import("./relief.mjs").Heights} heights
 * @param {ReturnType<typeof paintWash>} wash
 */
export async function paintLand(file, shores, heights, wash) {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  context.fillStyle = "#cfc694";
  context.fillRect(0, 0, WIDTH, HEIGHT);
  const random = createRandom(411);
  const sample = sampler(heights);

  for (const { width, length, cover, unevenness, opacity, variety } of LAYERS) {
    const strokes = Math.round((cover * WIDTH * HEIGHT * 2) / Math.PI / (width * length));
    for (let count = 0; count < strokes; count++) {
      // Even over the globe, and so sparse toward the poles of the map.
      const row = (Math.acos(2 * random() - 1) / Math.PI) * HEIGHT;
      const column = random() * WIDTH;
      const shore = sample(shores, column, row);
      if (shore < -1.2) continue;
      const slopeX = sample(heights.values, column + 8, row) - sample(heights.values, column - 8, row);
      const slopeY = sample(heights.values, column, row + 8) - sample(heights.values, column, row - 8);
      const [x, y, z] = direction(column, row, WIDTH, HEIGHT);
      const steep = Math.min(1, Math.hypot(slopeX, slopeY) * 120);
      const drift = layeredNoise(x * 4, y * 4 + 9, z * 4, 2) * 5;
      const angle = steep > 0.2 ? Math.atan2(slopeX, -slopeY) + (random() - 0.5) * 0.5 : drift;
      const color = colorAt({
        ground: wash(
          90 - (row / HEIGHT) * 180 + 3 * layeredNoise(x * 9 + 5, y * 9, z * 9, 3),
          (column / WIDTH) * 360 - 180 + 3 * layeredNoise(x * 9, y * 9, z * 9, 3),
        ),
        // The washes go right to the water, and only the smallest strokes paint the beach.
        beach: width > 6 ? 0 : (1 - step(0.08, 0.4, shore)) * (1 - step(0.78, 0.88, Math.abs(y))),
        height: sample(heights.values, column, row),
        mountain: sample(heights.mountains, column, row),
        light: (slopeX + slopeY) * 110,
        tone: layeredNoise(x * 22, y * 22, z * 22, 2) * variety * 2.4 + (random() - 0.5) * variety,
      });
      const squeeze = Math.max(0.04, Math.sin((row / HEIGHT) * Math.PI));
      const seed = 1 + Math.floor(random() * 1e6);
      for (const turn of [-WIDTH, 0, WIDTH]) {
        const reach = (length + width) / squeeze;
        if (column + turn < -reach || column + turn > WIDTH + reach) continue;
        context.save();
        context.translate(column + turn, row);
        context.scale(1 / squeeze, 1);
        const from = /** @type {const} */ ([
          (-Math.cos(angle) * length) / 2,
          (-Math.sin(angle) * length) / 2,
        ]);
        stroke(context, sweep(from, angle, length, 0.5), {
          width,
          color,
          opacity,
          unevenness,
          random: createRandom(seed),
        });
        context.restore();
      }
    }
  }
  paintRivers(context, random);
  const { data } = context.getImageData(0, 0, WIDTH, HEIGHT);
  prepareForFilm(data, 1.55);
  await sharp(Buffer.from(data.buffer), { raw: { width: WIDTH, height: HEIGHT, channels: 4 } })
    .removeAlpha()
    .webp({ quality: 88, smartSubsample: true, effort: 6 })
    .toFile(file);
}

/** Water between green banks. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {() => number} random */
function paintRivers(context, random) {
  for (const { width, color, opacity } of [
    { width: 17, color: BANK, opacity: 0.3 },
    { width: 3.8, color: RIVER, opacity: 0.85 },
  ]) {
    for (const river of RIVERS) {
      const bends = new CatmullRomCurve3(
        spotsOf(river).map(
          ([longitude, latitude]) =>
            new Vector3(((longitude + 180) / 360) * WIDTH, ((90 - latitude) / 180) * HEIGHT),
        ),
      ).getSpacedPoints(90);
      const path = bends.map(({ x, y }, index) => {
        const bend = 9 * layeredNoise(x / 17, y / 17, index / 30, 2);
        return /** @type {const} */ ([x + bend, y - bend]);
      });
      stroke(context, path, { width, color, opacity, unevenness: 10, dryness: 0, random });
    }
  }
}

/**
 * @param {Readonly<{ ground: Color, beach: number, height: number, mountain: number, light: number, tone: number }>} spot
 * @returns {Color}
 */
function colorAt({ ground, beach, height, mountain, light, tone }) {
  let color = ground;
  color = mix(color, ROCK, step(0.014, 0.024, height) * step(0.12, 0.3, mountain) * 0.8);
  color = light > 0 ? mix(color, SHADE, Math.min(0.42, light)) : mix(color, SUN, Math.min(0.4, -light));
  color = mix(color, SNOW, step(0.027, 0.034, height + tone * 0.02) * 0.92);
  color = mix(color, BEACH, beach);
  return tone > 0 ? mix(color, SUN, tone) : mix(color, [46, 92, 96], -tone * 0.8);
}

/** The land's own colours at a latitude and longitude: its belts and regions, blurred into each other. */
export function paintWash() {
  const [width, height] = [1024, 512];
  const degree = width / 360;
  const context = createCanvas(width, height).getContext("2d");
  const belts = context.createLinearGradient(0, 0, 0, height);
  for (const [latitude, color] of BELTS) belts.addColorStop((90 - latitude) / 180, color);
  context.fillStyle = belts;
  context.fillRect(0, 0, width, height);
  for (const { color, soft = 1.2, border } of REGIONS) {
    context.filter = `blur(${soft * degree}px)`;
    context.fillStyle = color;
    context.beginPath();
    for (const [longitude, latitude] of spotsOf(border)) {
      context.lineTo((longitude + 180) * degree, (90 - latitude) * degree);
    }
    context.fill();
  }
  const { data } = context.getImageData(0, 0, width, height);
  /** @param {number} latitude @param {number} longitude @returns {Color} */
  return (latitude, longitude) => {
    const column = (Math.floor((longitude + 180) * degree) + width) % width;
    const row = Math.min(height - 1, Math.max(0, Math.floor((90 - latitude) * degree)));
    const index = 4 * (row * width + column);
    return [data[index] ?? 0, data[index + 1] ?? 0, data[index + 2] ?? 0];
  };
}

/** Reads maps of the heights' size at places of the picture. @param {import("./relief.mjs").Heights} heights */
function sampler({ width, height }) {
  /** @param {Float32Array} map @param {number} column @param {number} row */
  return (map, column, row) => {
    const [x, y] = [(column * width) / WIDTH - 0.5, (row * height) / HEIGHT - 0.5];
    const [left, top] = [Math.floor(x), Math.floor(y)];
    const at = (/** @type {number} */ right, /** @type {number} */ down) =>
      map[Math.min(height - 1, Math.max(0, top + down)) * width + ((left + right + width) % width)] ?? 0;
    const [dx, dy] = [x - left, y - top];
    return (at(0, 0) * (1 - dx) + at(1, 0) * dx) * (1 - dy) + (at(0, 1) * (1 - dx) + at(1, 1) * dx) * dy;
  };
}

/** @param {Color} from @param {Color} to @param {number} share @returns {Color} */
function mix(from, to, share) {
  return [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share,
    from[2] + (to[2] - from[2]) * share,
  ];
}

/** @param {number} from @param {number} to @param {number} value */
function step(from, to, value) {
  const share = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return share * share * (3 - 2 * share);
}

/** @param {string} hex @returns {Color} */
function colorOf(hex) {
  return /** @type {any} */ ([1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16)));
}
