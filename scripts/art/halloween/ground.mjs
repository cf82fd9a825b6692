// Four grounds at night, seen from above. Each repeats in both directions.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";
import { css, ramp } from "./brushwork.mjs";

/** @typedef {import("./brushwork.mjs").Spot} Spot */
/** @typedef {import("./brushwork.mjs").Rgb} Rgb */

const SIZE = 768;

/**
 * Shares passed to these ramps are not held within 0 to 1. The thinnest grass can reach 0.66 + 0.2
 * + 0.3 = 1.16, and earth can fall a little below 0, so a ramp has to cope with both.
 */
const GRASS = ramp("#152e3c", "#234a54", "#386b68", "#568c7e", "#84b4a0");
const EARTH = ramp("#2c2433", "#43363f", "#5f4c4c", "#7d665c", "#a08a78");
const MOSS = ramp("#1c3a34", "#2e5c40", "#4b7f4a", "#7aa75a", "#aacb74");
const LEAVES = [
  ramp("#5a2a28", "#a04c2c", "#d67c3c"),
  ramp("#5c3c24", "#a8742c", "#e0ac4c"),
  ramp("#3e2a30", "#6e4a3c", "#9c7456"),
  ramp("#4a2030", "#8a3432", "#c05a40"),
];

/**
 * Four passes go from broad, dark and even strokes to thin, bright and varied ones. The order
 * matters, since each pass lies on the one before and the fine blades would vanish under the broad
 * ones.
 */
export function paintGrass() {
  return paintTile(12, GRASS(0.3), (lay, random) => {
    for (const { count, width, length, light, spread } of [
      { count: 700, width: 26, length: 80, light: 0.24, spread: 0.2 },
      { count: 2600, width: 11, length: 52, light: 0.36, spread: 0.34 },
      { count: 5200, width: 5, length: 36, light: 0.5, spread: 0.5 },
      { count: 3000, width: 3, length: 27, light: 0.66, spread: 0.6 },
    ]) {
      for (let index = 0; index < count; index++) {
        const from = spot(random);
        const shade = light + 0.6 * patch(from, 9) + spread * (random() - 0.5);
        // A canvas counts y downward, so minus a quarter turn points up. Blades stray from it by
        // up to 0.95 radians either way.
        const path = sweep(
          from,
          -Math.PI / 2 + 1.9 * (random() - 0.5),
          length * (0.5 + random()),
          random() - 0.5,
        );
        lay(path, width * (0.7 + 0.6 * random()), GRASS(shade));
      }
    }
  });
}

/**
 * Near-level strokes make the soil and stray at most 0.45 radians from the horizontal. The stones
 * follow, so that no soil covers them.
 */
export function paintEarth() {
  return paintTile(34, EARTH(0.35), (lay, random, context) => {
    for (const { count, width, length, light } of [
      { count: 700, width: 30, length: 70, light: 0.34 },
      { count: 2200, width: 11, length: 34, light: 0.42 },
      { count: 2600, width: 4.5, length: 15, light: 0.5 },
    ]) {
      for (let index = 0; index < count; index++) {
        const from = spot(random);
        const shade = light + 0.7 * patch(from, 7) + 0.36 * (random() - 0.5);
        lay(
          sweep(from, 0.9 * (random() - 0.5), length * (0.5 + random()), 1.4 * (random() - 0.5)),
          width,
          EARTH(shade),
        );
      }
    }
    for (let index = 0; index < 260; index++) {
      const [x, y] = spot(random);
      // The cube keeps most stones small. A draw of 0.5 gives 2.5 + 7 * 0.125, about 3.4, while
      // the largest come near 9.5.
      const radius = 2.5 + 7 * random() ** 3;
      const turn = random() * 3;
      const light = 0.62 + 0.3 * random();
      // Place, size, turn and light are drawn before this call. A random call inside the callback
      // would make the copies of a stone differ, and its halves would not meet across the edge of
      // the tile.
      repeating(context, {}, () => {
        // Offset, size and shade of a dark shadow, the stone and its highlight, in that order.
        // With a radius of 8 the highlight sits 2 pixels up and to the left.
        for (const [aside, size, shade] of [
          [1.6, 1.08, 0.02],
          [0, 1, light],
          [-0.25 * radius, 0.55, light + 0.2],
        ]) {
          context.fillStyle = css(EARTH(shade ?? 0), 0.9);
          context.beginPath();
          context.ellipse(
            x + (aside ?? 0),
            y + (aside ?? 0),
            radius * (size ?? 1),
            radius * 0.74 * (size ?? 1),
            turn,
            0,
            2 * Math.PI,
          );
          context.fill();
        }
      });
    }
  });
}

export function paintMoss() {
  return paintTile(56, MOSS(0.2), (lay, random) => {
    const cushions = Array.from({ length: 330 }, () => ({ at: spot(random), radius: 24 + 44 * random() }));
    for (const { at, radius } of cushions) {
      for (let dab = 0; dab < 64; dab++) {
        const angle = 2 * Math.PI * random();
        // The square root spreads dabs evenly over the disc. A draw of 0.25 lands at half the
        // radius, and the circle inside that holds a quarter of the area. Without it they would
        // crowd in the middle.
        const away = Math.sqrt(random());
        const from = /** @type {Spot} */ ([
          at[0] + radius * away * Math.cos(angle),
          at[1] + radius * away * Math.sin(angle),
        ]);
        // Each cushion is lit on its upper right.
        const shade =
          0.4 +
          0.3 * away * (Math.cos(angle) * 0.6 - Math.sin(angle)) -
          0.24 * away ** 3 +
          0.36 * (random() - 0.5);
        // Each dab points away from the middle of its cushion. Before the random part, the shade
        // at the rim is 0.4 + 0.3 - 0.24 = 0.46 at the top and -0.14 at the bottom, which makes
        // the cushion look round.
        lay(sweep(from, angle, 7 + 8 * random(), random() - 0.5), 4.6, MOSS(shade));
      }
    }
  });
}

export function paintLeaves() {
  return paintTile(78, [38, 30, 40], (lay, random, context) => {
    for (let index = 0; index < 900; index++) {
      const from = spot(random);
      lay(sweep(from, 3 * random(), 40, 0.4), 16, [44 + 22 * random(), 34 + 14 * random(), 42]);
    }
    for (let index = 0; index < 620; index++) {
      // The power favors the front of the list: about 31 leaves in 100 take the first colors and
      // 21 the last.
      const colors = LEAVES[Math.floor(random() ** 1.2 * LEAVES.length)] ?? GRASS;
      const [x, y] = spot(random);
      const size = 30 + 30 * random();
      const turn = 2 * Math.PI * random();
      // Those on top are brighter.
      const light = 0.15 + 0.6 * (index / 620) + 0.25 * random();
      // The leaf gets a seed of its own, and each copy starts a new generator from it. Sharing one
      // generator between copies would give them different ribs.
      const seed = 1 + Math.floor(random() * 1e6);
      repeating(context, {}, () => {
        context.save();
        context.translate(x, y);
        context.rotate(turn);
        paintLeaf(context, size, colors, light, createRandom(seed));
        context.restore();
      });
    }
  });
}

/** With its stem to the left. @param {import("@napi-rs/canvas").SKRSContext2D} context @param {number} size @param {(share: number) => Rgb} colors @param {number} light @param {() => number} random */
function paintLeaf(context, size, colors, light, random) {
  // Only traces the path; the caller fills it or clips to it. Points are fixed under the transform
  // in force when they are added, so the leaf has to be traced again after its shadow.
  const outline = () => {
    context.beginPath();
    context.moveTo(-size / 2, 0);
    for (const side of [-1, 1]) {
      // The first side runs from stem to tip along the top, the second comes back below. With a
      // size of 40 the upper curve goes from (-20, 0) to (20, 0) by way of (-10, -14.4) and (8,
      // -12).
      const [from, to] = side < 0 ? [-size / 2, size / 2] : [size / 2, -size / 2];
      context.bezierCurveTo(from * 0.5, side * size * 0.36, to * 0.4, side * size * 0.3, to, 0);
    }
    context.closePath();
  };
  context.save();
  context.translate(2, 3);
  outline();
  context.fillStyle = "rgba(14, 10, 26, 0.55)";
  context.fill();
  context.restore();
  outline();
  context.fillStyle = css(colors(light));
  context.fill();
  context.save();
  outline();
  context.clip();
  for (let rib = 0; rib < 9; rib++) {
    const x = size * (rib / 9 - 0.5);
    for (const side of [-1, 1]) {
      const path = sweep([x, 0], side * 0.7, size * 0.4);
      stroke(context, path, {
        width: size * 0.1,
        color: colors(light + (side < 0 ? 0.22 : -0.1)),
        opacity: 0.55,
        random,
      });
    }
  }
  // Lifts the clip that held the ribs inside the leaf. The stem starts at -0.66 of the size,
  // outside the outline, and would be cut off otherwise.
  context.restore();
  stroke(context, sweep([-size * 0.66, 0], 0, size * 1.1, 0.1), {
    width: 1.8,
    color: colors(light - 0.4),
    random,
  });
}

/** @param {number} seed @param {Rgb} ground @param {(lay: (path: readonly Spot[], width: number, color: Rgb) => void, random: () => number, context: import("@napi-rs/canvas").SKRSContext2D) => void} paint */
function paintTile(seed, ground, paint) {
  const canvas = createCanvas(SIZE, SIZE);
  const context = canvas.getContext("2d");
  context.fillStyle = css(ground);
  context.fillRect(0, 0, SIZE, SIZE);
  // One generator serves the whole tile, so an added or moved random call changes everything
  // painted after it.
  const random = createRandom(seed);
  paint(lay, random, context);
  return canvas;

  /** @param {readonly Spot[]} path @param {number} width @param {Rgb} color */
  function lay(path, width, color) {
    // Tells whether a stroke comes within its own width of an edge on one axis. At a width of 26,
    // points below 26 or above 742 count.
    const reaches = (/** @type {0 | 1} */ axis) =>
      path.some((at) => at[axis] < width || at[axis] > SIZE - width);
    // Every copy needs the same bristles.
    const bristles = 1 + Math.floor(random() * 1e6);
    repeating(context, { across: reaches(0), down: reaches(1) }, () => {
      stroke(context, path, { width, color, opacity: 0.88, unevenness: 10, random: createRandom(bristles) });
    });
  }
}

/** @param {() => number} random @returns {Spot} */
function spot(random) {
  return [SIZE * random(), SIZE * random()];
}

/** Lighter and darker patches. Small ones: a large one would show how often the painting repeats. @param {Spot} at @param {number} cells */
function patch([x, y], cells) {
  // Both angles make one full turn across the tile. The waves use whole multiples of them, so
  // cells must be a whole number or the patches break at the edges.
  const [u, v] = [(2 * Math.PI * x) / SIZE, (2 * Math.PI * y) / SIZE];
  const waves = [
    Math.sin(cells * u + 2 * Math.sin(3 * v)),
    Math.sin(cells * v + 2 * Math.sin(2 * u + 1)),
    Math.sin((cells - 3) * (u + v) + 3 * Math.sin(u)),
  ];
  // Three sines add up to between -3 and 3, so the result stays within a third of zero either way.
  return waves.reduce((sum, wave) => sum + wave, 0) / 9;
}
