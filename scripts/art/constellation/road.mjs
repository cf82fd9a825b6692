// An old street seen flat from its side: it goes on at its other side, and the room shows it twelve times as long as high.
import { createCanvas } from "@napi-rs/canvas";
import { css, ramp } from "../halloween/brushwork.mjs";
import { noise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke } from "../kit/strokes.mjs";

/** @typedef {readonly [number, number]} Spot */

const WIDTH = 2048;
const HEIGHT = 192;

const ASPHALT = ramp("#1f203a", "#2f314e", "#404364", "#5a5e82", "#7b7f9f");
/** Where wheels have polished it. */
const TRACKS = [0.24, 0.43, 0.63, 0.86];

export function paintRoad() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  context.fillStyle = css(ASPHALT(0.4));
  context.fillRect(0, 0, WIDTH, HEIGHT);
  repeating(context, { down: false }, () => {
    const random = createRandom(67);
    layStrokes(random);
    for (const [x, y, width, height] of /** @type {const} */ ([
      [330, 0.5, 250, 0.27],
      [1290, 0.12, 180, 0.3],
      [1630, 0.62, 330, 0.22],
    ])) {
      layPatch(x, y * HEIGHT, width, height * HEIGHT, random);
    }
    for (let crack = 0; crack < 15; crack++) layCrack(random);
    for (let stone = 0; stone < 900; stone++) {
      context.fillStyle = css(ASPHALT(random() < 0.5 ? 0 : 0.95), 0.4);
      context.fillRect(WIDTH * random(), HEIGHT * random(), 2 + 5 * random(), 1 + random());
    }
  });
  return canvas;

  /** @param {() => number} random */
  function layStrokes(random) {
    for (let index = 0; index < 2600; index++) {
      const [x, y] = [WIDTH * random(), HEIGHT * random()];
      const track = Math.max(...TRACKS.map((at) => 1 - Math.abs(y / HEIGHT - at) / 0.06), 0);
      // Around a ring, so that it has no seam.
      const turn = (2 * Math.PI * x) / WIDTH;
      const worn = noise(2.4 * Math.cos(turn), 2.4 * Math.sin(turn), y / 40);
      const color = ASPHALT(0.36 + 0.24 * worn + 0.13 * track + 0.2 * (random() - 0.5));
      const length = 50 + 130 * random();
      const path = level(x, y, length, 1.5, random);
      stroke(context, path, { width: 3 + 5 * random(), color, opacity: 0.6, unevenness: 7, random });
    }
  }

  /** Where it was dug up, with tar around it. @param {number} x @param {number} y @param {number} width @param {number} height @param {() => number} random */
  function layPatch(x, y, width, height, random) {
    const slant = height * 0.7;
    const corners = /** @type {Spot[]} */ ([
      [x, y + height],
      [x + slant, y],
      [x + width + slant, y],
      [x + width, y + height],
    ]);
    context.beginPath();
    for (const corner of corners) context.lineTo(...corner);
    context.closePath();
    context.save();
    context.fillStyle = css(ASPHALT(0.2), 0.8);
    context.fill();
    context.clip();
    for (let index = 0; index < 60; index++) {
      const path = level(x + width * random(), y + height * random(), 70, 1, random);
      stroke(context, path, { width: 4, color: ASPHALT(0.14 + 0.22 * random()), opacity: 0.7, random });
    }
    context.restore();
    context.strokeStyle = css(ASPHALT(0), 0.9);
    context.lineWidth = 2.5;
    context.stroke();
  }

  /** @param {() => number} random */
  function layCrack(random) {
    let [x, y] = [WIDTH * random(), HEIGHT * random()];
    const way = random() < 0.5 ? -1 : 1;
    context.beginPath();
    context.moveTo(x, y);
    for (let step = 0; step < 12; step++) {
      x += 14 + 26 * random();
      y += way * 9 * (random() - 0.25);
      context.lineTo(x, y);
    }
    context.strokeStyle = css(ASPHALT(0), 0.75);
    context.lineWidth = 1.6;
    context.stroke();
  }
}

/** @param {number} x @param {number} y @param {number} length @param {number} sway @param {() => number} random */
function level(x, y, length, sway, random) {
  const bend = sway * (2 * random() - 1);
  return Array.from(
    { length: 6 },
    (_, step) => /** @type {Spot} */ ([x + (length * step) / 5, y + bend * Math.sin(step)]),
  );
}
