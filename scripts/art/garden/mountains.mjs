// A range of mountains behind green foothills, on nothing.
import { createCanvas } from "@napi-rs/canvas";
import { MathUtils } from "three";
import { crestedNoise, layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { blend, ramp } from "./palette.mjs";
import { repaint } from "./repaint.mjs";

/** @typedef {import("./palette.mjs").Rgb} Rgb */

const WIDTH = 2048;
const HEIGHT = 370;
/** What the room shows of it: radians across, below the horizon and above it. */
const VIEW = { across: 0.62, below: 0.03, above: 0.082 };

/** How far to the right they stand, how much they rise above the range, and how wide they are. */
const SUMMITS = /** @type {const} */ ([
  [-4.2, 0.42, 1.1],
  [-1.3, 0.6, 1.25],
  [2.1, 0.42, 1],
  [4.7, 0.34, 0.9],
]);

/** In kilometres. */
const NEAREST = 3;
const FARTHEST = 34;
const STEPS = 900;

/** From the upper left, behind whoever looks. */
const SUN = normalize([-0.8, 0.52, 0.3]);

const MEADOWS = ramp("#4c8f54", "#7db85a", "#b5d86c");
const FORESTS = ramp("#2c6a58", "#3f8a5a", "#6dab5c");
const ROCKS = ramp("#5a6cab", "#8b8fbd", "#c9b9bd", "#f3dfc9");
const SNOW = ramp("#8fb0e2", "#c7dbf5", "#fffdf6");
const AIR = ramp("#a3cdec", "#a3cdec")(0);
const HAZE = ramp("#c3e2e6", "#c3e2e6")(0);

export function paintMountains() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  const land = seeLand();
  // No sky may show between two strokes.
  const ground = context.createImageData(WIDTH, HEIGHT);
  land.colors.forEach((color, index) => {
    if (color) ground.data.set([...color, 255], index * 4);
  });
  context.putImageData(ground, 0, 0);
  repaint(
    context,
    {
      colorAt: (x, y) => land.colors[indexAt(x, y)],
      angleAt: (x, y) => land.angles[indexAt(x, y)] ?? 0,
    },
    [
      { width: 13, length: 42, density: 5, strictness: 70 },
      { width: 7, length: 30, density: 3, strictness: 45, unevenness: 10 },
      { width: 3.2, length: 18, density: 2.4, strictness: 36, unevenness: 8 },
    ],
    createRandom(5),
  );
  return canvas;
}

/** Walks away from the viewer, and keeps for each pixel the first land that it meets. */
function seeLand() {
  /** @type {(Rgb | undefined)[]} */
  const colors = new Array(WIDTH * HEIGHT);
  const angles = new Float32Array(WIDTH * HEIGHT);
  const tops = new Array(WIDTH).fill(HEIGHT);
  for (let step = 0; step < STEPS; step++) {
    const far = NEAREST * (FARTHEST / NEAREST) ** (step / STEPS);
    for (let column = 0; column < WIDTH; column++) {
      const across = (column / WIDTH - 0.5) * VIEW.across;
      const x = across * far;
      const top = Math.max(0, Math.round(rowAt(heightAt(x, far) / far)));
      const covered = /** @type {number} */ (tops[column]);
      if (top >= covered) continue;
      const { color, angle } = lookAt(x, far);
      for (let row = top; row < covered; row++) {
        colors[row * WIDTH + column] = blend(color, HAZE, hazeAt(row, column));
        angles[row * WIDTH + column] = angle;
      }
      tops[column] = top;
    }
  }
  return { colors, angles };
}

/** The meadow fades into it before it reaches the hills, which rise out of it. @param {number} row @param {number} column */
function hazeAt(row, column) {
  const up = VIEW.above - ((VIEW.above + VIEW.below) * row) / HEIGHT;
  const bank = 0.005 * layeredNoise(column / 190, row / 40, 0.4, 3);
  return 0.82 * (1 - MathUtils.smoothstep(up + bank, -0.004, 0.024)) ** 1.3;
}

/** @param {number} up in radians */
function rowAt(up) {
  return (HEIGHT * (VIEW.above - up)) / (VIEW.above + VIEW.below);
}

/** @param {number} x @param {number} y */
function indexAt(x, y) {
  if (x < 0 || y < 0 || x >= WIDTH || y >= HEIGHT) return -1;
  return Math.floor(y) * WIDTH + Math.floor(x);
}

/** Of the land, in kilometres: rolling hills, then a range with one great summit, then another far behind. @param {number} x @param {number} far */
function heightAt(x, far) {
  const rolling = 0.5 + layeredNoise(x * 0.7 + 4, far * 0.55, 0.4, 4);
  const hills = MathUtils.smoothstep(far, 3, 9) * (0.3 * Math.max(0, rolling) ** 1.6 + 0.05);
  const wander = layeredNoise(x * 0.35 + 9, far * 0.3, 0.4, 2);
  const range = bump(far, 19 + 5 * wander, 5.5);
  const crest = SUMMITS.reduce((sum, [at, height, width]) => sum + height * bump(x, at, width), 0.4);
  const peaks = crestedNoise(x * 0.42 + 2.7 + 0.9 * wander, far * 0.2 + 6.1, 0.4, 7);
  const behind = bump(far, 30, 3) * (0.4 + 1.3 * crestedNoise(x * 0.22 + 40, far * 0.1, 0.4, 6));
  return hills + range * crest * (0.1 + 1.65 * peaks) + behind;
}

/** @param {number} value @param {number} middle @param {number} width */
function bump(value, middle, width) {
  return Math.exp(-(((value - middle) / width) ** 2));
}

/** @param {number} x @param {number} far */
function lookAt(x, far) {
  const reach = 0.012 * far ** 0.6;
  const height = heightAt(x, far);
  const rise = (heightAt(x + reach, far) - heightAt(x - reach, far)) / (2 * reach);
  const away = (heightAt(x, far + reach) - heightAt(x, far - reach)) / (2 * reach);
  const normal = normalize([-rise, 1, away]);
  const facing = normal[0] * SUN[0] + normal[1] * SUN[1] + normal[2] * SUN[2];
  const light = MathUtils.smoothstep(facing, -0.5, 0.95);
  const steep = Math.hypot(rise, away);

  const patch = layeredNoise(x * 2.2, far * 0.9, 0.4, 4);
  // Fields, woods and single trees, smaller the nearer they are.
  const edge = patch + 0.12 * steep + 0.2 * layeredNoise(x * 14, far * 5, 0.4, 2);
  const field = 0.3 * layeredNoise(x * 1.1 + 70, far * 0.6, 0.4, 1);
  const green = blend(MEADOWS(light * 0.9 + field), FORESTS(light), MathUtils.smoothstep(edge, 0, 0.04));
  const rocky = MathUtils.smoothstep(height + 0.3 * steep + 0.6 * patch, 0.5, 0.85);
  const snowy = MathUtils.smoothstep(height - 0.16 * steep + 0.5 * patch, 0.95, 1.1);
  const color = blend(blend(green, ROCKS(light), rocky), SNOW(light), snowy);
  const mist = 0.3 * MathUtils.smoothstep(far, 8, 20) * (1 - MathUtils.smoothstep(height, 0.1, 0.7));
  const air = MathUtils.lerp(0.02, 0.7, 1 - Math.exp(-Math.max(0, far - 4) / 26)) + mist;
  return {
    color: blend(color, AIR, air),
    // Down the slope, as it shows from here.
    angle: Math.atan2(0.25 + steep * steep, -rise),
  };
}

/** @param {[number, number, number]} vector @returns {[number, number, number]} */
function normalize([x, y, z]) {
  const length = Math.hypot(x, y, z);
  return [x / length, y / length, z / length];
}
