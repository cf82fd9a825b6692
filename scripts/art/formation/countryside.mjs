// Farmland from above: fields between hedges, woods, a river and villages. The room mirrors it at its edges, so everything
// that crosses one has to do so straight.
import { createCanvas } from "@napi-rs/canvas";
import { blend, ramp } from "../garden/palette.mjs";
import { repaint } from "../garden/repaint.mjs";
import { layeredNoise, noise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { smoothstep } from "../smoothstep.mjs";
import { paintRoads, paintTrees, paintVillages } from "./countryside-details.mjs";

/** @typedef {import("../garden/palette.mjs").Rgb} Rgb */
/** @typedef {{ x: number, y: number, wide: number, high: number, crop: number, furrows: number, tone: number }} Field */

const SIZE = 2048;

const CROPS = [
  { shades: ramp("#6f9a3f", "#97bb55"), furrow: 0.05 },
  { shades: ramp("#4f8238", "#6fa149"), furrow: 0.07 },
  { shades: ramp("#5d9148", "#82af58"), furrow: 0.02 },
  { shades: ramp("#a9b451", "#cdd071"), furrow: 0.06 },
  { shades: ramp("#c79a3e", "#e8c765"), furrow: 0.1 },
  { shades: ramp("#b9b04a", "#e2d069"), furrow: 0.12 },
  { shades: ramp("#c79a3e", "#e8c765"), furrow: 0.1 },
  { shades: ramp("#9b6d47", "#bb8d60"), furrow: 0.16 },
  { shades: ramp("#8a7fb0", "#a99ac6"), furrow: 0.12 },
  // Woods, whose trees are painted one by one.
  { shades: ramp("#2f5a31", "#3f6f39"), furrow: 0 },
];
/** So many are green. Only those lie near the edges, where each field is mirrored and a bright one would show it. */
const GREENS = 3;
const CALM_EDGE = { across: 250, down: 60 };
const WOOD = CROPS.length - 1;
const WATER = ramp("#4f93ad", "#8fc6d2");

export function paintCountryside() {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  const random = createRandom(77);
  const fields = parcel(random);
  const land = survey(fields);
  context.fillStyle = "#6f9a3f";
  context.fillRect(0, 0, SIZE, SIZE);
  repaint(
    context,
    land,
    [
      { width: 26, length: 110, density: 3, strictness: 40, unevenness: 8 },
      { width: 11, length: 70, density: 2.6, strictness: 26, unevenness: 9 },
      { width: 5, length: 46, density: 1.5, strictness: 20, unevenness: 10, opacity: 0.8 },
    ],
    random,
  );
  paintRoads(context, riverAt, random);
  paintTrees(context, land, random);
  paintVillages(context, random);
  return canvas;
}

/** Where the river's middle is, from 0 to 1. It leaves both sides at a right angle. @param {number} x from 0 to 1 */
function riverAt(x) {
  return (
    0.5 + 0.2 * Math.cos(Math.PI * x) + 0.075 * Math.cos(3 * Math.PI * x) + 0.03 * Math.cos(7 * Math.PI * x)
  );
}

/** Splits the land until its fields have a farmer's size. @param {() => number} random */
function parcel(random) {
  /** @type {Field[]} */
  const fields = [];
  const split = (
    /** @type {number} */ x,
    /** @type {number} */ y,
    /** @type {number} */ wide,
    /** @type {number} */ high,
  ) => {
    if (wide * high < 42_000 * (0.6 + 1.2 * random()) || Math.max(wide, high) < 150) {
      const isCalm =
        Math.min(x, SIZE - x - wide) < CALM_EDGE.across || Math.min(y, SIZE - y - high) < CALM_EDGE.down;
      const bright = random() < 0.15 ? WOOD : Math.floor(random() * WOOD);
      const crop = isCalm ? Math.floor(random() * GREENS) : bright;
      fields.push({ x, y, wide, high, crop, furrows: Math.floor(random() * 4), tone: random() });
      return;
    }
    const share = 0.35 + 0.3 * random();
    if (wide > high * (0.75 + 0.5 * random())) {
      split(x, y, wide * share, high);
      split(x + wide * share, y, wide * (1 - share), high);
    } else {
      split(x, y, wide, high * share);
      split(x, y + high * share, wide, high * (1 - share));
    }
  };
  // Wider than the picture, since the land is bent into it.
  split(-260, -260, SIZE + 520, SIZE + 520);
  return fields;
}

/** What lies at each spot. @param {readonly Field[]} fields */
function survey(fields) {
  const cell = 8;
  const across = Math.ceil((SIZE + 520) / cell);
  /** @type {(Field | undefined)[]} */
  const map = new Array(across * across);
  for (const field of fields) {
    for (
      let y = Math.round((field.y + 260) / cell);
      y < Math.round((field.y + field.high + 260) / cell);
      y++
    ) {
      for (
        let x = Math.round((field.x + 260) / cell);
        x < Math.round((field.x + field.wide + 260) / cell);
        x++
      ) {
        map[y * across + x] = field;
      }
    }
  }

  const at = (/** @type {number} */ x, /** @type {number} */ y) => {
    const bend = smoothstep(0, 160, Math.min(x, y, SIZE - x, SIZE - y));
    const px = x + 150 * bend * noise(x / 620, y / 620, 1) + 0.18 * (y - SIZE / 2) * bend;
    const py = y + 150 * bend * noise(x / 620, y / 620, 9) - 0.1 * (x - SIZE / 2) * bend;
    const field = map[Math.floor((py + 260) / cell) * across + Math.floor((px + 260) / cell)] ?? fields[0];
    return { field: /** @type {Field} */ (field), px, py };
  };
  /** From the river's bank, in pixels. Less than 0 in the water. */
  const shoreAt = (/** @type {number} */ x, /** @type {number} */ y) => {
    const way = x / SIZE;
    const slope = (riverAt(way + 0.004) - riverAt(way - 0.004)) / 0.008;
    const width = 19 + 7 * noise(x / 210, 3, 4);
    return (Math.abs(y / SIZE - riverAt(way)) * SIZE) / Math.hypot(1, slope) - width;
  };

  return {
    shoreAt,
    /** How far the next hedge is, and whether there are woods. */
    hedgeAt(/** @type {number} */ x, /** @type {number} */ y) {
      const { field, px, py } = at(x, y);
      const edge = Math.min(px - field.x, field.x + field.wide - px, py - field.y, field.y + field.high - py);
      return { edge, isWood: field.crop === WOOD };
    },
    colorAt(/** @type {number} */ x, /** @type {number} */ y) {
      const shore = shoreAt(x, y);
      if (shore < 0) return WATER(0.35 + 0.5 * noise(x / 90, y / 26, 5) + 0.25 * smoothstep(-14, 0, shore));
      const { field, px, py } = at(x, y);
      const { shades, furrow } = CROPS[field.crop] ?? { shades: WATER, furrow: 0 };
      const along = field.furrows % 2 ? px : py;
      const stripe = Math.sin(along * (0.42 + 0.1 * field.tone));
      const color = shades(
        0.25 + 0.5 * field.tone + furrow * 2.4 * stripe + 0.5 * layeredNoise(x / 130, y / 130, 3, 3),
      );
      return blend([116, 142, 74], color, smoothstep(2, 26, shore));
    },
    angleAt(/** @type {number} */ x, /** @type {number} */ y) {
      if (shoreAt(x, y) < 0)
        return Math.atan((riverAt(x / SIZE + 0.004) - riverAt(x / SIZE - 0.004)) / 0.008);
      return at(x, y).field.furrows % 2 ? Math.PI / 2 - 0.15 : 0.12;
    },
  };
}
