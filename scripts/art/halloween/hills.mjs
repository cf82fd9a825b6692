// Rolling hills with woods and a far village, for the whole horizon. Every other copy is mirrored.
import { createCanvas } from "@napi-rs/canvas";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { blend, css, ramp } from "./brushwork.mjs";

/** @typedef {import("./brushwork.mjs").Spot} Spot */

const WIDTH = 2380;
const HEIGHT = 320;

const LAND = ramp("#1b2750", "#2c3d74", "#48609c", "#7590c4");
/**
 * Both stops are the same, so the share does not matter. The call turns the hex color into the
 * form that blend takes.
 */
const AIR = ramp("#5a76b4", "#5a76b4")(0);
const WOODS = ramp("#10183a", "#1e2b58", "#34477c");

/**
 * From far to near, each painted over the last. Top is a share of the height counted from above,
 * and air falls from 0.62 to 0.05 so that distance fades into haze.
 */
const RANGES = [
  { top: 0.3, swell: 0.34, bend: 2.1, air: 0.62, trees: 0 },
  { top: 0.46, swell: 0.26, bend: 3.2, air: 0.4, trees: 90 },
  { top: 0.6, swell: 0.2, bend: 4.1, air: 0.2, trees: 150 },
  { top: 0.75, swell: 0.13, bend: 5.3, air: 0.05, trees: 190 },
];

export function paintHills() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  const random = createRandom(88);
  for (const [index, range] of RANGES.entries()) {
    // The height of the crest at x, used for everything that has to sit on the hill. More noise
    // means a smaller y and so a higher hill: in the first range 0 gives about 109 and 0.5 about
    // 38. The index picks a separate row of noise for each range.
    const crest = (/** @type {number} */ x) => {
      const wave = layeredNoise((x / WIDTH) * range.bend * 2, index * 5 + 0.5, 3.3, 4);
      return HEIGHT * (range.top + range.swell * (0.12 - 1.3 * wave));
    };
    paintRange(range, crest);
    // After the third range and before the nearest, which can then rise in front of the houses.
    if (index === 2) paintVillage(crest);
  }
  return canvas;

  /** @param {(typeof RANGES)[number]} range @param {(x: number) => number} crest */
  function paintRange({ air, trees }, crest) {
    context.beginPath();
    context.moveTo(0, HEIGHT);
    // The width divides evenly by 4, so the last point falls exactly on the right edge.
    for (let x = 0; x <= WIDTH; x += 4) context.lineTo(x, crest(x));
    context.lineTo(WIDTH, HEIGHT);
    context.closePath();
    context.fillStyle = css(blend(LAND(0.3), AIR, air));
    context.fill();
    // Woods stand on the crest, before it is painted.
    for (let tree = 0; tree < trees; tree++) {
      // Nine groves start 264 pixels apart. The product of two draws crowds trees toward the left
      // of each, and none goes beyond 214 pixels, which leaves clearings.
      const grove = Math.floor(random() * 9) / 9;
      const x = WIDTH * (grove + 0.09 * random() * random());
      paintTree(x, crest(x) + 5, 12 + 16 * random(), air);
    }
    for (let index = 0; index < 1500; index++) {
      const x = WIDTH * random();
      const top = crest(x);
      // The power gathers strokes near the crest: a draw of 0.5 lands about 0.31 of the way down.
      const down = random() ** 1.7;
      const y = top + 4 + (HEIGHT - top - 4) * down;
      // Measured over 24 pixels, to pass over small bumps. As y grows downward, a positive slope
      // falls to the right.
      const slope = Math.atan2(crest(x + 12) - crest(x - 12), 24);
      // Slopes that fall to the right lie in the moonlight.
      const light =
        0.42 + 0.9 * slope - 0.3 * down + 0.26 * (random() - 0.5) + 0.3 * Math.max(0, 0.12 - down);
      const path = sweep([x, y], slope * (1 - down) + 0.1 * (random() - 0.5), 34 + 40 * random(), 0.2);
      // A stroke that would stick out above the crest is dropped whole, so the skyline stays sharp
      // and fewer than 1500 may be painted.
      if (path.some(([px, py]) => py < crest(px) + 1)) continue;
      const color = blend(LAND(light), AIR, air);
      stroke(context, path, { width: 7, color, opacity: 0.7, unevenness: 8, random });
    }
    /** @type {Spot[]} */
    const edge = [];
    for (let x = 0; x <= WIDTH; x += 10) edge.push([x, crest(x) + 1]);
    stroke(context, edge, {
      width: 3,
      color: blend(LAND(0.95), AIR, air * 0.5),
      opacity: 0.26,
      // A constant in the middle of the range gives no variation and takes nothing from the shared
      // generator.
      random: () => 0.5,
    });
  }

  /** Round ones and pointed ones. @param {number} x @param {number} y @param {number} height @param {number} air */
  function paintTree(x, y, height, air) {
    const isPointed = random() < 0.5;
    const lean = 0.1 * (random() - 0.5) * height;
    for (let dab = 0; dab < 16; dab++) {
      const up = 0.12 + 0.8 * random();
      // Half the width of the crown at this height. Pointed trees narrow steadily toward the top;
      // round ones are widest halfway up, at 0.34 of the height.
      const wide = height * (isPointed ? 0.3 * (1 - up) : 0.34 * Math.sin(Math.PI * up));
      const aside = wide * (2 * random() - 1);
      // The moon is on the right.
      const light = 0.15 + 0.5 * up + (0.5 * aside) / height;
      context.fillStyle = css(blend(WOODS(light), AIR, air));
      context.beginPath();
      const size = height * (isPointed ? 0.09 : 0.17);
      context.ellipse(x + aside + lean * up, y - height * up, size, size * 0.8, 0, 0, 2 * Math.PI);
      context.fill();
    }
  }

  /** Roofs and a steeple, with a light here and there. @param {(x: number) => number} crest */
  function paintVillage(crest) {
    for (let house = 0; house < 9; house++) {
      const x = WIDTH * 0.56 + 26 * house + 14 * random();
      const y = crest(x) + 10;
      const [wide, high] = [15 + 8 * random(), 12 + 6 * random()];
      context.fillStyle = css(WOODS(0.3));
      // The foot lies 14 pixels below the crest at x, so a house on a slope shows no gap beneath
      // it.
      context.fillRect(x, y - high, wide, high + 4);
      context.beginPath();
      context.moveTo(x - 3, y - high);
      context.lineTo(x + wide / 2, y - high - 11);
      context.lineTo(x + wide + 3, y - high);
      context.fillStyle = css(WOODS(0.85));
      context.fill();
      // Houses 1, 4 and 7 stay dark; the window is the last step, so skipping it loses nothing
      // else.
      if (house % 3 === 1) continue;
      context.fillStyle = "#f2b25c";
      context.fillRect(x + wide * 0.35, y - high + 4, 4, 5);
    }
    // The steeple stands among the houses, and its tip is 64 pixels above the crest.
    const x = WIDTH * 0.6;
    const y = crest(x) + 8;
    context.fillStyle = css(WOODS(0.5));
    context.fillRect(x, y - 40, 11, 42);
    context.beginPath();
    context.moveTo(x - 3, y - 39);
    context.lineTo(x + 5.5, y - 72);
    context.lineTo(x + 14, y - 39);
    context.fill();
  }
}
