// The sand and the rock, painted so that they repeat without a seam.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";
import { mix } from "./curves.mjs";

/** @typedef {readonly [number, number, number]} Rgb */

const SIZE = 768;
const EVERY_WAY = { across: true, down: true };

const GRAINS = /** @type {readonly Rgb[]} */ ([
  [255, 246, 226],
  [236, 214, 180],
  [214, 184, 146],
  [188, 156, 122],
  [250, 226, 200],
  [160, 134, 112],
  [240, 200, 178],
]);

/** Grains over soft patches, with a few larger bits of shell. */
export function paintSand() {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = "rgb(232, 212, 182)";
  context.fillRect(0, 0, SIZE, SIZE);
  const random = createRandom(311);
  const any = () => random() * SIZE;
  for (let index = 0; index < 170; index++) {
    const color = /** @type {Rgb} */ (GRAINS[Math.floor(random() * 5)]);
    const path = sweep(
      [any(), any()],
      0.5 * (random() - 0.5),
      mix(120, 300, random()),
      0.7 * (random() - 0.5),
    );
    const seed = 1 + index;
    const width = mix(16, 46, random());
    repeating(context, EVERY_WAY, () =>
      stroke(context, path, { width, color, opacity: 0.1, unevenness: 16, random: createRandom(seed) }),
    );
  }
  for (let index = 0; index < 26_000; index++) {
    const color = /** @type {Rgb} */ (GRAINS[Math.floor(random() * GRAINS.length)]);
    const [x, y, size] = [any(), any(), mix(0.7, 1.9, random() ** 2)];
    context.fillStyle = `rgba(${color}, ${mix(0.35, 0.85, random())})`;
    dot(context, x, y, size, random() * 3);
    context.fillStyle = `rgba(96, 70, 50, ${0.1 * size})`;
    dot(context, x + 0.5 * size, y + 0.9 * size, size * 0.7, 0);
  }
  for (let index = 0; index < 260; index++) {
    const [x, y, size, turn] = [any(), any(), mix(2, 4.4, random()), random() * 3];
    context.fillStyle = "rgba(92, 66, 48, 0.35)";
    dot(context, x + 1, y + 1.6, size, turn);
    context.fillStyle = `rgb(${GRAINS[Math.floor(random() * GRAINS.length)]})`;
    dot(context, x, y, size, turn);
  }
  return canvas;
}

const STONES = /** @type {readonly Rgb[]} */ ([
  [206, 192, 174],
  [158, 152, 150],
  [226, 212, 190],
  [182, 162, 142],
  [132, 128, 132],
  [240, 230, 212],
]);

/** Slabs of broad strokes, with pits and cracks between them. */
export function paintRock() {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = "rgb(178, 168, 156)";
  context.fillRect(0, 0, SIZE, SIZE);
  const random = createRandom(523);
  const any = () => random() * SIZE;
  for (let index = 0; index < 620; index++) {
    const color = /** @type {Rgb} */ (STONES[Math.floor(random() * STONES.length)]);
    const share = index / 620;
    const path = sweep(
      [any(), any()],
      -0.5 + 1.5 * (random() - 0.5),
      mix(190, 40, share),
      1.4 * (random() - 0.5),
    );
    const width = mix(74, 12, share ** 0.6);
    repeating(context, EVERY_WAY, () =>
      stroke(context, path, { width, color, opacity: 0.5, unevenness: 20, random: createRandom(1 + index) }),
    );
  }
  for (let index = 0; index < 34; index++) {
    const path = crack([any(), any()], mix(50, 190, random()), random);
    const width = mix(2, 4.5, random());
    const seed = 900 + index;
    repeating(context, EVERY_WAY, () => {
      stroke(context, path, { width, color: [74, 66, 66], opacity: 0.6, random: createRandom(seed) });
      const lit = path.map(([x, y]) => /** @type {const} */ ([x + width * 0.7, y + width * 0.8]));
      stroke(context, lit, {
        width: width * 0.7,
        color: [236, 226, 208],
        opacity: 0.5,
        random: createRandom(seed),
      });
    });
  }
  for (let index = 0; index < 1500; index++) {
    const [x, y, size] = [any(), any(), mix(1, 4.6, random() ** 3)];
    context.fillStyle = "rgba(240, 230, 214, 0.4)";
    dot(context, x + 0.6 * size, y + 0.8 * size, size, 0);
    context.fillStyle = `rgba(70, 62, 62, ${mix(0.25, 0.6, random())})`;
    dot(context, x, y, size, random() * 3);
  }
  return canvas;
}

/** It turns at every few steps, as stone breaks. @param {readonly [number, number]} from @param {number} length @param {() => number} random */
function crack([x, y], length, random) {
  const way = random() * 2 * Math.PI;
  const path = [/** @type {const} */ ([x, y])];
  for (let step = 0; step < 12; step++) {
    const angle = way + 1.7 * (random() - 0.5);
    x += (Math.cos(angle) * length) / 12;
    y += (Math.sin(angle) * length) / 12;
    path.push([x, y]);
  }
  return path;
}

/** Also at the other side, where it reaches over the edge. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {number} x @param {number} y @param {number} size @param {number} turn */
function dot(context, x, y, size, turn) {
  const reach = 2 * size;
  for (const atX of [x - SIZE, x, x + SIZE]) {
    for (const atY of [y - SIZE, y, y + SIZE]) {
      if (Math.min(atX, atY) < -reach || Math.max(atX, atY) > SIZE + reach) continue;
      context.beginPath();
      context.ellipse(atX, atY, size, size * 0.72, turn, 0, 2 * Math.PI);
      context.fill();
    }
  }
}
