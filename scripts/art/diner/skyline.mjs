// Rooftops that repeat sideways, as data: red where a house stands, green where it has a window.
import { createRandom } from "../kit/random.mjs";
import { createPixels } from "./pixels.mjs";

const [WIDTH, HEIGHT] = [240, 80];

/** @typedef {"flat" | "gable" | "steps" | "tower" | "tank" | "mast"} Top */
/** Side by side, they fill the width. @type {readonly (readonly [wide: number, high: number, top: Top])[]} */
const HOUSES = [
  [22, 26, "flat"],
  [15, 39, "tank"],
  [19, 17, "gable"],
  [13, 30, "flat"],
  [24, 21, "steps"],
  [12, 51, "mast"],
  [18, 33, "tank"],
  [21, 15, "gable"],
  [16, 44, "steps"],
  [20, 24, "flat"],
  [14, 35, "gable"],
  [23, 19, "tank"],
  [23, 29, "tower"],
];

/** @type {import("./pixels.mjs").Rgb} */
const ROOF = [255, 0, 0];
/** @type {import("./pixels.mjs").Rgb} */
const WINDOW = [255, 255, 0];

/** @param {string} file */
export async function drawSkyline(file) {
  const random = createRandom(41);
  const pixels = createPixels(WIDTH, HEIGHT);
  pixels.rect(0, 0, WIDTH, HEIGHT, [0, 0, 0]);
  /** From the ground up, around the edge. @param {number} x @param {number} up @param {number} wide @param {number} high */
  const fill = (x, up, wide, high, color = ROOF) => {
    for (let column = x; column < x + wide; column++) {
      pixels.rect((column + WIDTH) % WIDTH, HEIGHT - up - high, 1, high, color);
    }
  };

  let left = 0;
  for (const [wide, high, top] of HOUSES) {
    fill(left, 0, wide, high);
    fill(left - 1, high - 2, wide + 2, 1);
    crown(fill, left, high, wide, top);
    // Some rows are offices, where all go home together.
    for (let up = 3; up < high - 6; up += 6) {
      const isLate = random() < 0.7;
      for (let x = left + 2; x < left + wide - 3; x += 4) {
        if (random() < (isLate ? 0.5 : 0.12)) fill(x, up, 2, 3, WINDOW);
      }
    }
    left += wide;
  }
  if (left !== WIDTH) throw new Error(`The houses are ${left} pixels wide`);
  await pixels.write(file);
}

/** @param {(x: number, up: number, wide: number, high: number) => void} fill @param {number} left @param {number} high @param {number} wide @param {Top} top */
function crown(fill, left, high, wide, top) {
  const middle = left + Math.floor(wide / 2);
  if (top === "gable") {
    for (let step = 0; step < wide / 2; step++)
      fill(left + step, high + Math.floor(step / 1.6), wide - 2 * step, 1);
    fill(left + 3, high, 3, 8);
    return;
  }
  if (top === "steps") {
    fill(left + 3, high, wide - 6, 5);
    fill(left + 6, high + 5, wide - 12, 4);
    fill(middle, high + 9, 1, 6);
  }
  if (top === "flat") {
    fill(left + 2, high, 6, 4);
    fill(left + wide - 5, high, 2, 6);
    fill(left + wide - 6, high + 6, 4, 1);
  }
  if (top === "tank") {
    for (const leg of [-4, 0, 3]) fill(middle + leg, high, 1, 5);
    fill(middle - 5, high + 5, 10, 7);
    fill(middle - 4, high + 12, 8, 1);
    fill(middle - 2, high + 13, 4, 1);
  }
  if (top === "mast") {
    fill(left + 2, high, wide - 4, 3);
    fill(middle, high + 3, 1, 17);
    fill(middle - 2, high + 9, 5, 1);
    fill(middle - 1, high + 14, 3, 1);
  }
  if (top === "tower") {
    fill(middle - 4, high, 8, 13);
    for (let step = 0; step < 5; step++) fill(middle - 5 + step, high + 13 + 2 * step, 10 - 2 * step, 2);
    fill(middle, high + 23, 1, 4);
  }
}
