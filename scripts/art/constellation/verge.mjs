// Long grass with seed heads and small flowers. It goes on at its other side, and its foot is one even colour.
import { createCanvas } from "@napi-rs/canvas";
import { css, ramp } from "../halloween/brushwork.mjs";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";

const WIDTH = 1756;
const HEIGHT = 512;

const GRASS = ramp("#142a46", "#1e4656", "#33696a", "#5c957f", "#9cc8a2");
const FLOWERS = ["#dfe3ff", "#f3dcec", "#c6d0ff"];

/** From those at the back, which are the tallest, to the front. */
const ROWS = [
  { blades: 300, height: 0.8, light: 0.2, width: 7 },
  { blades: 420, height: 0.64, light: 0.36, width: 7 },
  { blades: 520, height: 0.5, light: 0.5, width: 6.5 },
  { blades: 560, height: 0.34, light: 0.42, width: 7 },
];

export function paintVerge() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  repeating(context, { down: false }, () => paintBlades(context));
  const foot = context.createLinearGradient(0, HEIGHT * 0.72, 0, HEIGHT * 0.97);
  foot.addColorStop(0, css(GRASS(0.06), 0));
  foot.addColorStop(1, css(GRASS(0.06)));
  context.fillStyle = foot;
  context.fillRect(0, HEIGHT * 0.7, WIDTH, HEIGHT);
  return canvas;
}

/** @param {import("@napi-rs/canvas").SKRSContext2D} context */
function paintBlades(context) {
  const random = createRandom(19);
  context.fillStyle = css(GRASS(0.12));
  context.fillRect(0, HEIGHT * 0.76, WIDTH, HEIGHT);
  for (const { blades, height, light, width } of ROWS) {
    for (let blade = 0; blade < blades; blade++) {
      const x = WIDTH * random();
      // They grow in tufts.
      const tuft = 0.62 + 0.26 * Math.sin((x / WIDTH) * 14 * Math.PI) * Math.sin((x / WIDTH) * 6 * Math.PI);
      const tall = HEIGHT * height * (tuft + 0.36 * random());
      const lean = 0.62 * (random() - 0.5);
      const path = sweep([x, HEIGHT], -Math.PI / 2 + lean * 0.4, tall, lean * 2.4);
      // Blades that lean to the right lie in the moonlight.
      const color = GRASS(light + 0.3 * lean + 0.3 * random());
      tapered(path, width * (0.7 + 0.6 * random()), css(color));
      const tip = path.at(-1);
      if (!tip || tip[1] < 22) continue;
      if (height > 0.6 && random() < 0.16) seedHead(tip, path.at(-3) ?? tip);
      else if (height < 0.6 && height > 0.4 && random() < 0.07) flower(tip);
    }
  }

  /** Broad at its foot, with a point. @param {readonly (readonly [number, number])[]} path @param {number} width @param {string} color */
  function tapered(path, width, color) {
    const half = (/** @type {number} */ index) => (width / 2) * (1 - index / (path.length - 1)) ** 0.7;
    context.beginPath();
    for (const [index, [x, y]] of path.entries()) context.lineTo(x - half(index), y);
    for (const [index, [x, y]] of [...path.entries()].reverse()) context.lineTo(x + half(index), y);
    context.closePath();
    context.fillStyle = color;
    context.fill();
  }

  /** @param {readonly [number, number]} tip @param {readonly [number, number]} below */
  function seedHead([x, y], [belowX, belowY]) {
    const along = Math.atan2(y - belowY, x - belowX);
    for (let seed = 0; seed < 9; seed++) {
      const side = seed % 2 ? 1 : -1;
      const from = /** @type {const} */ ([
        x - Math.cos(along) * seed * 4.4,
        y - Math.sin(along) * seed * 4.4,
      ]);
      const path = sweep(from, along + side * 0.55, 11, 0);
      stroke(context, path, { width: 4, color: GRASS(0.62 + 0.3 * random()), random });
    }
  }

  /** @param {readonly [number, number]} tip */
  function flower([x, y]) {
    const color = FLOWERS[Math.floor(FLOWERS.length * random())] ?? "";
    for (let petal = 0; petal < 5; petal++) {
      const turn = (petal * 2 * Math.PI) / 5 + random();
      context.beginPath();
      context.ellipse(x + 6 * Math.cos(turn), y + 5 * Math.sin(turn), 5.5, 3.6, turn, 0, 2 * Math.PI);
      context.fillStyle = color;
      context.fill();
    }
    context.beginPath();
    context.arc(x, y, 2.8, 0, 2 * Math.PI);
    context.fillStyle = "#e8c98c";
    context.fill();
  }
}
