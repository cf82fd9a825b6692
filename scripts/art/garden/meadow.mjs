// A patch of grass from above that repeats in both directions.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";
import { fractal } from "./noise.mjs";
import { ramp } from "./palette.mjs";

const SIZE = 1024;

const GRASS = ramp("#2f8040", "#3f9640", "#63b244", "#8aca4e", "#b4de62");
const PETALS = ["#eef6dc", "#efe27a", "#eeb0c4", "#cdbbea"];

export function paintMeadow() {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = "#55a443";
  context.fillRect(0, 0, SIZE, SIZE);
  const random = createRandom(31);
  // From broad patches to single tufts. Each layer is a little brighter than the one below it.
  paintLayer(random, { count: 900, width: 46, length: 120, light: 0.34, spread: 0.3 });
  paintLayer(random, { count: 3600, width: 20, length: 74, light: 0.42, spread: 0.42 });
  paintLayer(random, { count: 9000, width: 9, length: 46, light: 0.5, spread: 0.6 });
  paintLayer(random, { count: 9000, width: 4.5, length: 30, light: 0.6, spread: 0.7 });
  for (let flower = 0; flower < 300; flower++) {
    const [x, y] = [SIZE * random(), SIZE * random()];
    context.fillStyle = PETALS[Math.floor(PETALS.length * random() ** 1.6)] ?? "#fff";
    const radius = 1.4 + 1.6 * random();
    repeating(context, {}, () => {
      context.beginPath();
      context.ellipse(x, y, radius, radius * 1.5, 0, 0, 2 * Math.PI);
      context.fill();
    });
  }
  return canvas;

  /** @param {() => number} random @param {{ count: number, width: number, length: number, light: number, spread: number }} layer */
  function paintLayer(random, { count, width, length, light, spread }) {
    for (let index = 0; index < count; index++) {
      const [x, y] = [SIZE * random(), SIZE * random()];
      // Patches stay small: a large one would show how often the painting repeats.
      const patch = fractal((x / SIZE) * 14, (y / SIZE) * 14, 2, 14) - 0.5;
      const color = GRASS(light + 0.75 * patch + spread * (random() - 0.5));
      const angle = Math.PI / 2 + 2.2 * (random() - 0.5);
      const path = sweep([x, y], angle, length * (0.6 + 0.8 * random()), random() - 0.5);
      paintAround(
        createRandom(index * 7 + Math.round(width * 13) + 1),
        path,
        width * (0.7 + 0.6 * random()),
        color,
      );
    }
  }

  /** @param {() => number} bristles @param {readonly (readonly [number, number])[]} path @param {number} width @param {readonly [number, number, number]} color */
  function paintAround(bristles, path, width, color) {
    // Every copy needs the same bristles.
    const numbers = Array.from({ length: 160 }, bristles);
    repeating(context, sidesNear(path, width), () => {
      let next = 0;
      stroke(context, path, {
        width,
        color,
        opacity: 0.85,
        unevenness: 14,
        random: () => /** @type {number} */ (numbers[next++ % numbers.length]),
      });
    });
  }
}

/** Where a stroke may reach over the border. @param {readonly (readonly [number, number])[]} path @param {number} width */
function sidesNear(path, width) {
  const reaches = (/** @type {0 | 1} */ axis) =>
    path.some((spot) => spot[axis] < width || spot[axis] > SIZE - width);
  return { across: reaches(0), down: reaches(1) };
}
