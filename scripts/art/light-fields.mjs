// The two recordings of light that the assistant's orb plays, as one picture: renderer/mark/orb/orb-field.ts tells how it
// is laid out. Each has a hundred frames.
import { colorAt, lightOf } from "./folds-of-light.mjs";
import { clamp, smoothstep } from "./smoothstep.mjs";

/** @typedef {import("./oklab.mjs").Triple} Triple */

const CONTENT = 192;
const TILE = CONTENT + 2;
const COLUMNS = 10;
const FRAMES = 100;

export const ATLAS = { width: COLUMNS * TILE, height: (2 * FRAMES * TILE) / COLUMNS };

const BLUE = [
  lightOf("#2a49d8", "#3f86ff", "#83cdff", "#f2fdff"),
  lightOf("#4040d2", "#6f82ff", "#b3c6ff", "#f8f8ff"),
  lightOf("#6a48cf", "#a584f6", "#dcc0ff", "#fff5ff"),
];
const ORANGE = [
  lightOf("#e0580c", "#ff9726", "#ffd06e", "#fffce4"),
  lightOf("#d83a14", "#ff7632", "#ffb87c", "#fff7e8"),
  lightOf("#c62c4c", "#ff6a6c", "#ffb2a4", "#fff2ec"),
];
const SKY = [
  lightOf("#1b2078", "#3458c4", "#7aa4f4", "#e4f0ff"),
  lightOf("#33147a", "#8040c0", "#c98ae8", "#fbe8ff"),
  lightOf("#660f50", "#cf3c78", "#ff8ca0", "#ffe9dc"),
  lightOf("#842608", "#e66c1c", "#ffb85c", "#fff0c4"),
];

const ESFERA_FOLDS = { heading: 0.55, veer: 1.2, seed: 1, core: 0.1 };
const SUNSET_FOLDS = { heading: -1.2, veer: -1, seed: 2.2, core: 0.22 };

/** Red, green and blue, a byte each. */
export function drawLightFields() {
  const pixels = Buffer.alloc(ATLAS.width * ATLAS.height * 3);
  for (let frame = 0; frame < 2 * FRAMES; frame++) {
    const colorOf = frame < FRAMES ? esferaFrame(frame) : sunsetFrame(frame - FRAMES);
    const left = (frame % COLUMNS) * TILE;
    const top = Math.floor(frame / COLUMNS) * TILE;
    for (let row = 0; row < TILE; row++) {
      for (let column = 0; column < TILE; column++) {
        const [x, y] = placeInBall(column - 1, row - 1);
        const color = colorOf(x, y).map((channel) => Math.round(255 * channel));
        pixels.set(color, ((top + row) * ATLAS.width + left + column) * 3);
      }
    }
  }
  return pixels;
}

/** The border repeats the outermost pixels, and the corners what the ball has at its rim. @param {number} column @param {number} row */
function placeInBall(column, row) {
  const along = (/** @type {number} */ pixel) => (2 * clamp(pixel, 0, CONTENT - 1)) / (CONTENT - 1) - 1;
  const [x, y] = [along(column), along(row)];
  const shrink = 1 / Math.max(1, Math.hypot(x, y));
  return /** @type {const} */ ([x * shrink, y * shrink]);
}

/**
 * Both lights show the same lap: the blue one from frame 87.5 past the last to 30, the orange one from 40.5 to 79.5. So
 * only the color changes when the assistant begins to speak, and the end of a lap fits its start.
 * @param {number} frame @returns {(x: number, y: number) => Triple}
 */
function esferaFrame(frame) {
  const played = frame < 33 ? frame + FRAMES : frame;
  const isBlue = played > 85;
  const lap = isBlue ? lapAt((played - 87.5) / 42.5) : lapAt((played - 40.5) / 39);
  return (x, y) => colorAt(x, y, lap, ESFERA_FOLDS, isBlue ? BLUE : ORANGE);
}

/** Counted so that the folds frame the mark while the orb rests. @param {number} share */
function lapAt(share) {
  const lap = share - 0.19;
  return lap - Math.floor(lap);
}

/** The shader turns the sunset once a lap. Turned back here, the sky stays above and only sways. @param {number} frame */
function sunsetFrame(frame) {
  const lap = sunsetLap(frame / FRAMES);
  const angle = 2 * Math.PI * (0.13 - lap);
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  return (/** @type {number} */ x, /** @type {number} */ y) =>
    colorAt(x * cos - y * sin, x * sin + y * cos, lap, SUNSET_FOLDS, SKY);
}

/** The shader leads over frames 80 to 88 in one curve, so the light stands still there. @param {number} share */
function sunsetLap(share) {
  return travelled(share) / travelled(1);
}

/** @param {number} share */
function travelled(share) {
  const steps = 400;
  let way = 0;
  for (let step = 0; step < steps; step++) {
    const at = (share * (step + 0.5)) / steps;
    way += 1 - smoothstep(0.765, 0.8, at) * (1 - smoothstep(0.88, 0.915, at));
  }
  return (way * share) / steps;
}
