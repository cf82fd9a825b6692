// Seven summer clouds in one picture, each heaped up of several and inside of the rectangle that the room cuts out.
import { createCanvas } from "@napi-rs/canvas";
import { ramp } from "../halloween/brushwork.mjs";
import { paintCloud } from "../halloween/clouds.mjs";

const WIDTH = 2048;
const HEIGHT = 1536;

/** From the rectangle's left side to the heap's middle, its width and its height, as shares. @typedef {readonly [middle: number, wide: number, high: number]} Heap */

/** @type {readonly Heap[]} */
const PUFF = [
  [0.36, 0.66, 0.8],
  [0.6, 0.74, 1],
  [0.3, 0.5, 0.5],
  [0.72, 0.48, 0.46],
];

/** As the room has them: shares, with the height from the foot. From back to front. */
const PLACES = [
  {
    place: { u: 0, v: 0.429, width: 0.4785, height: 0.571 },
    heaps: [
      [0.42, 0.62, 0.86],
      [0.56, 0.72, 1.12],
      [0.27, 0.5, 0.66],
      [0.76, 0.46, 0.6],
      [0.5, 0.62, 0.6],
      [0.36, 0.5, 0.36],
      [0.66, 0.56, 0.34],
    ],
  },
  {
    place: { u: 0, v: 0.2357, width: 0.5176, height: 0.1908 },
    heaps: [
      [0.3, 0.44, 0.86],
      [0.56, 0.5, 1.12],
      [0.78, 0.36, 0.72],
      [0.2, 0.36, 0.56],
      [0.44, 0.44, 0.7],
      [0.68, 0.4, 0.5],
    ],
  },
  {
    place: { u: 0, v: 0.0918, width: 0.5176, height: 0.1413 },
    heaps: [
      [0.16, 0.28, 0.7],
      [0.34, 0.34, 1.05],
      [0.56, 0.32, 0.8],
      [0.74, 0.36, 1],
      [0.88, 0.22, 0.55],
      [0.25, 0.3, 0.6],
      [0.46, 0.32, 0.62],
      [0.66, 0.34, 0.56],
    ],
  },
  { place: { u: 0.4805, v: 0.7676, width: 0.3027, height: 0.2324 }, heaps: PUFF },
  { place: { u: 0.5195, v: 0.0951, width: 0.2051, height: 0.138 }, heaps: PUFF.toReversed() },
  { place: { u: 0.5195, v: 0.2793, width: 0.2051, height: 0.1471 }, heaps: PUFF.slice(0, 3) },
  { place: { u: 0.7266, v: 0.0951, width: 0.2051, height: 0.138 }, heaps: PUFF.slice(1) },
];

const SHADES = ramp("#7b98c4", "#a3b8dc", "#d2dbec", "#f6eee0", "#fffaf0");
const GAPS = /** @type {const} */ ([
  [7, 5],
  [-7, 6],
  [0, 9],
  [0, 0],
]);
/** Where a heap's foot frays, as a share of its height. */
const FOOT = 0.84;

export function paintClouds() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  let index = 20;
  for (const { place, heaps } of PLACES) {
    const [left, top] = [
      Math.ceil(place.u * WIDTH) + 1,
      Math.ceil((1 - place.v - place.height) * HEIGHT) + 1,
    ];
    const [wide, high] = [Math.floor(place.width * WIDTH) - 2, Math.floor(place.height * HEIGHT) - 2];
    context.save();
    context.beginPath();
    context.rect(left, top, wide, high);
    context.clip();
    for (const [middle, width, height] of heaps) {
      const cloud = paintCloud(Math.floor(width * wide), Math.floor(height * high), index++, SHADES);
      // The sun stands to the left, where that cloud's painter has the moon to the right.
      context.save();
      context.translate(left + middle * wide + cloud.width / 2, top + 0.97 * high - FOOT * cloud.height);
      context.scale(-1, 1);
      // Moved a little, it covers the gaps between its own strokes.
      for (const [x, y] of GAPS) context.drawImage(cloud, x, y);
      context.restore();
    }
    context.restore();
  }
  return canvas;
}
