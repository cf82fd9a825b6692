// How the halloween room's paintings lay their strokes: in rows inside an outline, or along a line.
import { blend, ramp } from "../garden/palette.mjs";
import { stroke } from "../kit/strokes.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {readonly [number, number]} Spot */
/** @typedef {import("../garden/palette.mjs").Rgb} Rgb */

/** The moon's light on whatever stands before it. */
const RIM = ramp("#8ea4e4", "#d9e4ff");

/** Only inside of these corners. @param {Context} context @param {readonly Spot[]} corners @param {() => void} draw */
export function inside(context, corners, draw) {
  context.save();
  trace(context, corners);
  context.clip();
  draw();
  context.restore();
}

/** @param {Context} context @param {readonly Spot[]} corners */
function trace(context, corners) {
  context.beginPath();
  for (const [x, y] of corners) context.lineTo(x, y);
  context.closePath();
}

/** @param {Context} context @param {readonly Spot[]} corners @param {Rgb} color */
export function fill(context, corners, color) {
  trace(context, corners);
  context.fillStyle = css(color);
  context.fill();
}

/** @param {Rgb} color @param {number} [opacity] */
export function css(color, opacity = 1) {
  return `rgba(${color.map(Math.round)}, ${opacity})`;
}

/**
 * Covers an outline with rows of strokes, such as boards or shingles.
 * @param {Context} context @param {readonly Spot[]} corners
 * @param {object} rows
 * @param {number} rows.step from row to row
 * @param {number} rows.length of a stroke
 * @param {number} [rows.slant] by how much a row rises to the right
 * @param {(x: number, y: number) => Rgb} rows.colorAt
 * @param {number} [rows.gap] how dark the line under each row is
 * @param {number} [rows.unevenness]
 * @param {() => number} rows.random
 */
export function layRows(context, corners, rows) {
  const { step, length, slant = 0, colorAt, gap = 0.5, unevenness = 9, random } = rows;
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  const rise = Math.abs(slant) * (right - left);
  inside(context, corners, () => {
    fill(context, corners, colorAt((left + right) / 2, (top + bottom) / 2));
    for (let y = top - rise; y < bottom + rise + step; y += step) {
      for (let x = left - length * random(); x < right; x += length * (0.82 + 0.2 * random())) {
        const from = /** @type {Spot} */ ([x, y - slant * (x - left) + (random() - 0.5) * 1.5]);
        const to = /** @type {Spot} */ ([
          x + length,
          y - slant * (x + length - left) + (random() - 0.5) * 1.5,
        ]);
        const light = 0.86 + 0.28 * random();
        const color = /** @type {Rgb} */ (colorAt(x + length / 2, y).map((part) => part * light));
        line(context, from, to, { width: step * 1.15, color, unevenness, random });
      }
      if (gap === 0) continue;
      const dark = /** @type {Rgb} */ (colorAt(left, y).map((part) => part * 0.4));
      line(context, [left, y + step / 2], [right, y + step / 2 - slant * (right - left)], {
        width: Math.max(1.5, step * 0.16),
        color: dark,
        opacity: gap,
        random,
      });
    }
  });
}

/**
 * One straight stroke, a little uneven as a hand draws it.
 * @param {Context} context @param {Spot} from @param {Spot} to
 * @param {import("../kit/strokes.mjs").Brush} brush
 */
export function line(context, from, to, brush) {
  const steps = 24;
  const path = Array.from({ length: steps + 1 }, (_, index) => {
    // Bristles run dry before the end.
    const way = -0.03 + (1.14 * index) / steps;
    return /** @type {Spot} */ ([from[0] + (to[0] - from[0]) * way, from[1] + (to[1] - from[1]) * way]);
  });
  stroke(context, path, { unevenness: 8, dryness: 0.12, opacity: 0.95, ...brush });
}

/** Moonlight along an edge. @param {Context} context @param {Spot} from @param {Spot} to @param {{ width?: number, light?: number, random: () => number }} how */
export function rimLight(context, from, to, { width = 3.5, light = 0.6, random }) {
  line(context, from, to, { width, color: RIM(light), opacity: 0.85, random });
}

export { blend, ramp };
