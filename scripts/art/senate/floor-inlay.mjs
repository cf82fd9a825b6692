// The hall's floor: rings and rays of pale metal, inlaid in dark plates. Its middle lies under the rostrum.
import { createCanvas } from "@napi-rs/canvas";
import sharp from "sharp";
import { createRandom } from "../kit/random.mjs";
import { FLOOR_RADIUS } from "./measures.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */

const SIZE = 2048;
const METRE = SIZE / 2 / FLOOR_RADIUS;
const RAYS = 32;

const random = createRandom(4241);

/** @param {string} file */
export async function paintFloorInlay(file) {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = grey(0.2);
  context.fillRect(0, 0, SIZE, SIZE);
  context.translate(SIZE / 2, SIZE / 2);

  // Courses of plates around the middle.
  const courses = [1.2, 2.2, 2.75, 3.85, 4.35, 4.95, 6.2, 6.6];
  courses.slice(1).forEach((outer, course) => {
    const inner = /** @type {number} */ (courses[course]);
    const count = course < 2 ? RAYS / 2 : course % 2 === 0 ? RAYS : 2 * RAYS;
    for (let index = 0; index < count; index++) plate(context, inner, outer, index, count);
  });

  for (const radius of [2.2, 4.35, 6.2]) {
    ring(context, radius, 0.09, 0.16);
    ring(context, radius, 0.05, 0.74);
  }
  for (const radius of [2.75, 3.85, 4.95]) ring(context, radius, 0.022, 0.62);
  for (let index = 0; index < RAYS / 2; index++) ray(context, (index * 4 * Math.PI) / RAYS);
  await sharp(canvas.toBuffer("image/png"))
    .webp({ quality: 90, effort: 6, smartSubsample: true })
    .toFile(file);
}

/** @param {Context} context @param {number} inner @param {number} outer @param {number} index @param {number} count */
function plate(context, inner, outer, index, count) {
  const [from, to] = [(index * 2 * Math.PI) / count, ((index + 1) * 2 * Math.PI) / count];
  const gap = 0.02;
  const tone = 0.36 + 0.07 * random();
  const turned = random() * 0.05;
  const sector = (
    /** @type {number} */ inset,
    /** @type {string | import("@napi-rs/canvas").CanvasGradient} */ color,
  ) => {
    context.fillStyle = color;
    context.beginPath();
    context.arc(0, 0, (outer - inset) * METRE, from + inset / outer, to - inset / outer);
    context.arc(0, 0, (inner + inset) * METRE, to - inset / inner, from + inset / inner, true);
    context.fill();
  };
  sector(gap, grey(tone + 0.1));
  const sheen = context.createRadialGradient(0, 0, inner * METRE, 0, 0, outer * METRE);
  sheen.addColorStop(0, grey(tone - turned));
  sheen.addColorStop(1, grey(tone + 0.02));
  sector(gap + 0.018, sheen);
}

/** @param {Context} context @param {number} radius @param {number} width @param {number} tone */
function ring(context, radius, width, tone) {
  context.strokeStyle = grey(tone);
  context.lineWidth = width * METRE;
  context.beginPath();
  context.arc(0, 0, radius * METRE, 0, 7);
  context.stroke();
}

/** A long narrow blade of metal, with a smaller one between its neighbours. @param {Context} context @param {number} angle */
function ray(context, angle) {
  context.save();
  context.rotate(angle);
  for (const [grown, tone] of /** @type {const} */ ([
    [0.03, 0.16],
    [0, 0.72],
  ])) {
    blade(context, 2.45, 6.05, 0.075 + grown, 3.3, tone);
  }
  context.rotate((2 * Math.PI) / RAYS);
  for (const [grown, tone] of /** @type {const} */ ([
    [0.03, 0.16],
    [0, 0.56],
  ])) {
    blade(context, 4.5, 6.05, 0.05 + grown, 4.95, tone);
  }
  context.restore();
}

/** @param {Context} context @param {number} from @param {number} to @param {number} half @param {number} widest @param {number} tone */
function blade(context, from, to, half, widest, tone) {
  context.fillStyle = grey(tone);
  context.beginPath();
  context.moveTo((from - half / 2) * METRE, 0);
  context.lineTo(widest * METRE, half * METRE);
  context.lineTo((to + half / 2) * METRE, 0);
  context.lineTo(widest * METRE, -half * METRE);
  context.fill();
}

/** @param {number} tone from 0 to 1 */
function grey(tone) {
  return `rgb(${[tone - 0.004, tone, tone + 0.016].map((part) => Math.round(255 * part)).join(" ")})`;
}
