// Nine puffs of cloud, of which the room builds its clouds. They are nearly white: the room lights them.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { ramp } from "./palette.mjs";

const CELL = 256;
const COLUMNS = 3;

const WHITES = ramp("#6f80ba", "#a9b6dc", "#dfe2ee", "#fff8ea");

export function paintBillows() {
  const canvas = createCanvas(COLUMNS * CELL, COLUMNS * CELL);
  const context = canvas.getContext("2d");
  for (let cell = 0; cell < COLUMNS ** 2; cell++) {
    context.save();
    context.translate((cell % COLUMNS) * CELL, Math.floor(cell / COLUMNS) * CELL);
    paintPuff(context, createRandom(400 + cell));
    context.restore();
  }
  return canvas;
}

/** Round lobes around a heart, the upper left ones last and brightest. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {() => number} random */
function paintPuff(context, random) {
  const lobes = Array.from({ length: 11 }, (_, index) => {
    const angle = (index / 11) * 2 * Math.PI + random();
    const away = index < 3 ? 0.06 * random() : 0.15 + 0.08 * random();
    return {
      x: CELL * (0.5 + away * Math.cos(angle)),
      y: CELL * (0.52 + 0.86 * away * Math.sin(angle)),
      radius: CELL * (0.11 + 0.06 * random() - 0.15 * Math.max(0, away - 0.18)),
    };
  }).sort((a, b) => b.x + 1.6 * b.y - a.x - 1.6 * a.y);
  for (const lobe of lobes) paintLobe(context, lobe, random);
}

/** Strokes that bend around it. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {{ x: number, y: number, radius: number }} lobe @param {() => number} random */
function paintLobe(context, { x, y, radius }, random) {
  for (let index = 0; index < 130; index++) {
    const angle = 2 * Math.PI * random();
    const away = Math.sqrt(random());
    const [across, down] = [away * Math.cos(angle), away * Math.sin(angle)];
    const light = 0.56 - 0.3 * across - 0.42 * down + 0.34 * (random() - 0.5);
    const width = radius * (0.2 + 0.2 * random());
    const spot = /** @type {const} */ ([x + radius * across, y + radius * down]);
    const path = sweep(spot, angle + Math.PI / 2, radius * (0.5 + 0.4 * random()), 1.1 * away);
    // Thin toward the edge, so that puffs melt into each other.
    const opacity = 0.05 + 0.42 * (1 - away) ** 1.4;
    stroke(context, path, { width, color: WHITES(light), opacity, unevenness: 10, dryness: 0.3, random });
  }
}
