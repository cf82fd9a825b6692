// A patch of grass from above that repeats in both directions.
import { createCanvas } from "@napi-rs/canvas";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";
import { ramp } from "./palette.mjs";

const SIZE = 1024;

const GRASS = ramp("#2f8040", "#3f9640", "#63b244", "#8aca4e", "#b4de62");
const PETALS = ["#eef6dc", "#efe27a", "#eeb0c4", "#cdbbea"];

export function paintMeadow() {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = "#63b04a";
  context.fillRect(0, 0, SIZE, SIZE);
  const random = createRandom(31);
  // From broad patches to single tufts. Each layer is a little brighter than the one below it.
  paintLayer(random, { count: 900, width: 46, length: 120, light: 0.42, spread: 0.3 });
  paintLayer(random, { count: 3600, width: 20, length: 74, light: 0.5, spread: 0.42 });
  paintLayer(random, { count: 9000, width: 9, length: 46, light: 0.57, spread: 0.6 });
  paintLayer(random, { count: 9000, width: 4.5, length: 30, light: 0.66, spread: 0.7 });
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
      const patch = patchAt(x / SIZE, y / SIZE);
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

/** How bright the grass is there, around 0. Noise that fades over into itself repeats without a seam. @param {number} across @param {number} down */
function patchAt(across, down) {
  let sum = 0;
  for (const column of [0, 1]) {
    for (const row of [0, 1]) {
      const weight = (column ? across : 1 - across) * (row ? down : 1 - down);
      sum += weight * layeredNoise(14 * (across - column), 14 * (down - row), 0.4, 2);
    }
  }
  return 1.5 * sum;
}
