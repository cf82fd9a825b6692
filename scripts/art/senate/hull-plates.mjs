// The plates of the hall's hull and of the pods: a picture that repeats. Dark is deep in it, too: its lights are its heights.
import { createCanvas } from "@napi-rs/canvas";
import sharp from "sharp";
import { createRandom } from "../kit/random.mjs";
import { repeating } from "../kit/strokes.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {{ x: number, y: number, width: number, height: number }} Plate */

const SIZE = 1024;
const SEAM = 8;
const random = createRandom(7919);
const between = (/** @type {number} */ low, /** @type {number} */ high) => low + (high - low) * random();

/** @param {string} file */
export async function paintHullPlates(file) {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = grey(0.2);
  context.fillRect(0, 0, SIZE, SIZE);
  for (const plate of layOut()) {
    const draw = dressed(plate);
    repeating(context, { down: false }, () => draw(context));
  }
  await sharp(wear(context)).webp({ quality: 92, effort: 6, smartSubsample: true }).toFile(file);
}

/** Courses of plates, like masonry, of which some are halved. @returns {Plate[]} */
function layOut() {
  const courses = [0, 300, 470, 790, SIZE];
  return courses.slice(1).flatMap((bottom, index) => {
    const top = /** @type {number} */ (courses[index]);
    const start = between(0, SIZE);
    /** @type {Plate[]} */
    const plates = [];
    for (let x = 0; x < SIZE; ) {
      const left = SIZE - x;
      const width = left < 620 ? left : between(260, Math.min(560, left - 260));
      const plate = { x: (start + x) % SIZE, y: top, width, height: bottom - top };
      const half = plate.height * (random() < 0.5 ? 0.36 : 0.62);
      if (plate.height > 250 && random() < 0.35) {
        plates.push({ ...plate, height: half }, { ...plate, y: top + half, height: plate.height - half });
      } else plates.push(plate);
      x += width;
    }
    return plates;
  });
}

/** Settles how a plate looks, and returns what draws it, always the same. @param {Plate} plate */
function dressed({ x, y, width, height }) {
  const tone = between(0.43, 0.52) + (random() < 0.15 ? 0.05 : 0);
  const tint = between(-0.012, 0.012);
  const [left, top] = [x + SEAM / 2, y + SEAM / 2];
  const [wide, high] = [width - SEAM, height - SEAM];
  const corner = random() < 0.3 ? 22 : 5;
  const kind = random();
  const detail = kind < 0.16 ? vents : kind < 0.34 ? hatch : kind < 0.5 ? groove : undefined;
  const seed = 1 + Math.floor(random() * 1e6);
  return (/** @type {Context} */ context) => {
    const sheen = context.createLinearGradient(0, top, 0, top + high);
    sheen.addColorStop(0, grey(tone + 0.025, tint));
    sheen.addColorStop(1, grey(tone - 0.025, tint));
    // A rim that falls off toward the seam, so that light catches it.
    context.fillStyle = grey(tone * 0.78, tint);
    panel(context, left, top, wide, high, corner + 3);
    context.fillStyle = grey(tone + 0.06, tint);
    panel(context, left + 3, top + 3, wide - 6, high - 6, corner);
    context.fillStyle = sheen;
    panel(context, left + 6, top + 7, wide - 12, high - 13, corner);
    rivets(context, left, top, wide, high, tone);
    detail?.(context, left, top, wide, high, tone, createRandom(seed));
  };
}

/** @param {Context} context @param {number} x @param {number} y @param {number} width @param {number} height @param {number} corner cut off at two of them */
function panel(context, x, y, width, height, corner) {
  context.beginPath();
  context.moveTo(x + corner, y);
  context.lineTo(x + width, y);
  context.lineTo(x + width, y + height - corner);
  context.lineTo(x + width - corner, y + height);
  context.lineTo(x, y + height);
  context.lineTo(x, y + corner);
  context.fill();
}

/** @typedef {[context: Context, x: number, y: number, width: number, height: number, tone: number, random: () => number]} Detail */

/** @param {Context} context @param {number} x @param {number} y @param {number} width @param {number} height @param {number} tone */
function rivets(context, x, y, width, height, tone) {
  for (const [atX, atY] of [
    [x + width - 20, y + 20],
    [x + 20, y + height - 20],
  ]) {
    dot(context, /** @type {number} */ (atX), /** @type {number} */ (atY), 6, grey(tone * 0.6));
    dot(context, /** @type {number} */ (atX) - 1, /** @type {number} */ (atY) - 1, 3.6, grey(tone + 0.1));
  }
}

/** @param {Context} context @param {number} x @param {number} y @param {number} radius @param {string} color */
function dot(context, x, y, radius, color) {
  context.fillStyle = color;
  context.beginPath();
  context.arc(x, y, radius, 0, 7);
  context.fill();
}

/** @param {Detail} detail */
function vents(...[context, x, y, width, height, tone]) {
  const [left, wide] = [x + width * 0.24, width * 0.52];
  const lines = Math.min(5, Math.floor((height - 50) / 18));
  const top = y + height / 2 - (lines * 18) / 2;
  for (let line = 0; line < lines; line++) {
    context.fillStyle = grey(0.12);
    context.fillRect(left, top + line * 18, wide, 8);
    context.fillStyle = grey(tone + 0.1);
    context.fillRect(left, top + line * 18 + 8, wide, 2.5);
  }
}

/** A lid of its own in the plate. @param {Detail} detail */
function hatch(...[context, x, y, width, height, tone, chance]) {
  const [wide, high] = [width * (0.4 + 0.2 * chance()), height * 0.5];
  const [left, top] = [x + (width - wide) * (0.25 + 0.5 * chance()), y + (height - high) / 2];
  context.fillStyle = grey(tone * 0.5);
  panel(context, left, top, wide, high, 12);
  context.fillStyle = grey(tone + 0.05);
  panel(context, left + 5, top + 5, wide - 10, high - 10, 10);
}

/** A line pressed into it. @param {Detail} detail */
function groove(...[context, x, y, width, height, tone, chance]) {
  const at = y + height * (0.3 + 0.4 * chance());
  context.fillStyle = grey(tone * 0.55);
  context.fillRect(x + 6, at, width - 12, 5);
  context.fillStyle = grey(tone + 0.07);
  context.fillRect(x + 6, at + 5, width - 12, 3);
}

/** Brushed lengthwise, and handled for years. @param {Context} context */
function wear(context) {
  const { width, height } = context.canvas;
  const picture = context.getImageData(0, 0, width, height);
  const chance = createRandom(53);
  const smudges = Array.from({ length: 26 }, () => ({
    x: chance() * width,
    y: chance() * height,
    reach: 60 + 150 * chance(),
    depth: 0.1 * (chance() - 0.55),
  }));
  for (let y = 0; y < height; y++) {
    const brushed = 0.02 * (chance() - 0.5);
    for (let x = 0; x < width; x++) {
      let share = 1 + brushed;
      for (const smudge of smudges) {
        const away = Math.hypot(across(x - smudge.x, width), across(y - smudge.y, height)) / smudge.reach;
        if (away < 1) share += smudge.depth * (1 - away * away) ** 2;
      }
      const at = 4 * (y * width + x);
      for (let part = 0; part < 3; part++) {
        picture.data[at + part] = Math.round(/** @type {number} */ (picture.data[at + part]) * share);
      }
    }
  }
  context.putImageData(picture, 0, 0);
  return context.canvas.toBuffer("image/png");
}

/** The shorter way on a picture that repeats. @param {number} way @param {number} size */
const across = (way, size) => way - size * Math.round(way / size);

/** @param {number} tone from 0 to 1 @param {number} [tint] toward blue, or toward red */
function grey(tone, tint = 0) {
  const parts = [tone - tint, tone, tone + 0.012 + tint];
  return `rgb(${parts.map((part) => Math.round(255 * Math.min(1, Math.max(0, part)))).join(" ")})`;
}
