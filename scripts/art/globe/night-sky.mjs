// The sky behind the globe: a band of faint clouds through deep blue, in broad strokes.
import { createCanvas } from "@napi-rs/canvas";
import sharp from "sharp";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { prepareForFilm } from "./film-colors.mjs";

const [WIDTH, HEIGHT] = [2000, 1250];

/** @typedef {readonly [red: number, green: number, blue: number]} Color */

/** From the darkest sky to the heart of the band. @type {readonly Color[]} */
const SKY = [
  [8, 12, 29],
  [13, 19, 44],
  [22, 30, 66],
  [38, 43, 92],
  [66, 62, 122],
  [104, 88, 146],
];
const TEAL = /** @type {Color} */ ([20, 58, 84]);

const LAYERS = [
  { count: 900, width: 120, length: 420, opacity: 0.6 },
  { count: 2600, width: 60, length: 200, opacity: 0.45 },
  { count: 5200, width: 26, length: 90, opacity: 0.34 },
];

/** @param {string} file */
export async function paintNightSky(file) {
  const context = createCanvas(WIDTH, HEIGHT).getContext("2d");
  context.fillStyle = `rgb(${SKY[1]})`;
  context.fillRect(0, 0, WIDTH, HEIGHT);
  const random = createRandom(1213);
  for (const { count, width, length, opacity } of LAYERS) {
    for (let index = 0; index < count; index++) {
      const [x, y] = [(random() * 1.2 - 0.1) * WIDTH, (random() * 1.2 - 0.1) * HEIGHT];
      const angle = -0.62 + layeredNoise(x / 500, y / 500, 3, 2) * 1.6;
      stroke(context, sweep([x, y], angle, length * (0.6 + random() * 0.8), 0.4), {
        width,
        color: skyAt(x, y, (random() - 0.5) * 0.5),
        opacity,
        unevenness: 3,
        dryness: 0.45,
        random,
      });
    }
  }
  drawStars(context, random);
  const { data } = context.getImageData(0, 0, WIDTH, HEIGHT);
  prepareForFilm(data);
  await sharp(Buffer.from(data.buffer), { raw: { width: WIDTH, height: HEIGHT, channels: 4 } })
    .removeAlpha()
    .webp({ quality: 82, smartSubsample: true, effort: 6 })
    .toFile(file);
}

const STARS = 1500;
const STARLIGHT = ["255, 246, 230", "220, 231, 255", "255, 225, 236"];

/** Far ones, which don't twinkle. More of them are in the band. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {() => number} random */
function drawStars(context, random) {
  for (let star = 0; star < STARS; star++) {
    const [x, y] = [random() * WIDTH, random() * HEIGHT];
    const glow = bandAt(x, y);
    if (random() > 0.3 + glow) continue;
    const size = 0.7 + 1.2 * random() ** 4;
    context.fillStyle = `rgba(${STARLIGHT[star % 3]}, ${0.22 + 0.6 * random() ** 2})`;
    context.beginPath();
    context.arc(x, y, size, 0, 2 * Math.PI);
    context.fill();
  }
}

/** @param {number} x @param {number} y @param {number} variety @returns {Color} */
function skyAt(x, y, variety) {
  const clouds = layeredNoise(x / 260, y / 260, 1, 4);
  const light = Math.max(0, 0.6 + bandAt(x, y) * (2.7 + 3 * clouds) + 0.9 * clouds + variety);
  const level = Math.min(SKY.length - 1.001, light);
  const [from, to] = /** @type {[Color, Color]} */ (SKY.slice(Math.floor(level), Math.floor(level) + 2));
  const color = mix(from, to, level % 1);
  return mix(color, TEAL, Math.min(0.55, Math.max(0, layeredNoise(x / 420 + 9, y / 420, 5, 2) * 1.5)));
}

/** A band of clouds from the lower left to the upper right, behind the globe. @param {number} x @param {number} y */
function bandAt(x, y) {
  const away = (x / WIDTH - 0.5) * 0.62 + (y / HEIGHT - 0.46) * 0.92;
  return Math.exp(-((away + 0.16 * layeredNoise(x / 260, y / 260, 1, 4)) ** 2) / 0.034);
}

/** @param {Color} from @param {Color} to @param {number} share @returns {Color} */
function mix(from, to, share) {
  return /** @type {any} */ (from.map((part, index) => part + ((to[index] ?? 0) - part) * share));
}
