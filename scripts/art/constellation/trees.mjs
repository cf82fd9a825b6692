// A broad tree and a bush in the moonlight, each inside of the rectangle that the room cuts out.
import { createCanvas } from "@napi-rs/canvas";
import { paintClump, paintGrassFoot, scatterBlossoms } from "../garden/foliage.mjs";
import { ramp } from "../garden/palette.mjs";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {readonly [number, number]} Spot */

const WIDTH = 2048;
const HEIGHT = 1024;

const TREE = { left: 0, width: 760, height: 940 };
const BUSH = { left: 764, width: 900, height: 563 };

const LEAVES = ramp("#132544", "#1d4258", "#2f6a6c", "#5c9c88", "#a6d2b4");
const BUSH_LEAVES = ramp("#14274a", "#234a64", "#3b7478", "#6da892", "#b4dcb8");
const BARK = ramp("#1d1a38", "#37304e", "#5c5068", "#9a8a92");
const GRASS = ramp("#16304a", "#28545c", "#4a8478");
const BLOSSOMS = ["#e6e4ff", "#c9d2ff", "#f6e6f2"];

export function paintTrees() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  for (const [{ left, width, height }, paint] of /** @type {const} */ ([
    [TREE, paintTree],
    [BUSH, paintBush],
  ])) {
    context.save();
    context.beginPath();
    context.rect(left, 0, width, height);
    context.clip();
    // Leaves are painted with the light on their left, and the moon stands on the right.
    context.translate(left + width, 0);
    context.scale(-1, 1);
    paint(context, width, height);
    context.restore();
  }
  return canvas;
}

/** @param {Context} context @param {number} width @param {number} height */
function paintTree(context, width, height) {
  const random = createRandom(41);
  const middle = width / 2;
  const [crownY, broad, tall] = [height * 0.385, width * 0.385, height * 0.315];
  // What is behind shows dark between the clumps.
  const behind = { x: middle, y: crownY, radius: broad * 0.8, flatness: tall / broad, glow: -0.36 };
  paintClump(context, behind, { colors: LEAVES, dab: 15, random });
  for (const [x, y, from] of /** @type {const} */ ([
    [-0.27, 0.42, 0.69],
    [0.29, 0.4, 0.66],
    [-0.16, 0.28, 0.6],
    [0.2, 0.24, 0.56],
  ])) {
    limb([
      [middle, height * from, 16],
      [middle + width * x * 0.45, height * (from * 0.6 + y * 0.4), 12],
      [middle + width * x, height * y, 6],
    ]);
  }
  // It hides where its branches begin.
  limb([
    [middle + 8, height + 20, 52],
    [middle + 2, height * 0.9, 34],
    [middle - 6, height * 0.76, 27],
    [middle + 4, height * 0.62, 24],
    [middle + 10, height * 0.42, 15],
  ]);

  const clumps = Array.from({ length: 54 }, (_, index) => {
    const angle = index * 2.39996;
    const away = Math.sqrt((index + 0.5) / 54) * 0.9;
    const [across, down] = [away * Math.cos(angle), away * Math.sin(angle)];
    return {
      x: middle + broad * (across + 0.12 * (random() - 0.5)),
      y: crownY + tall * (down * (down > 0 ? 0.86 : 1) + 0.1 * (random() - 0.5)),
      radius: broad * (0.16 + 0.08 * random()),
      glow: -0.15 * across - 0.24 * down - 0.12,
      order: down + 0.6 * random() - 0.7 * (1 - away),
    };
  });
  clumps.sort((a, b) => a.order - b.order);
  for (const clump of clumps) {
    // The trunk and its fork can be seen under the crown.
    if (clump.y > crownY + tall * 0.55 && Math.abs(clump.x - middle) < broad * 0.3) continue;
    paintClump(context, clump, { colors: LEAVES, dab: 9, random, density: 0.8 });
  }
  paintGrassFoot(context, {
    from: width * 0.24,
    to: width * 0.76,
    y: height,
    height: 60,
    colors: GRASS,
    random,
  });

  /** @param {readonly (readonly [x: number, y: number, radius: number])[]} rings from its foot */
  function limb(rings) {
    const strokes = 15;
    for (let index = 0; index < strokes; index++) {
      const across = (2 * index) / (strokes - 1) - 1;
      const path = rings.flatMap(([x, y, radius], at) => {
        const [nextX, nextY, nextRadius] = rings[at + 1] ?? [x, y, radius];
        return [0, 0.25, 0.5, 0.75].map((way) => {
          const wide = radius + (nextRadius - radius) * way;
          const bark = 2.5 * (random() - 0.5);
          return /** @type {Spot} */ ([x + (nextX - x) * way + across * wide + bark, y + (nextY - y) * way]);
        });
      });
      const color = BARK(0.42 - 0.42 * across + 0.22 * (random() - 0.5));
      const width = Math.max(4, (rings[0]?.[2] ?? 0) * 0.26);
      stroke(context, path, { width, color, unevenness: 10, random });
    }
  }
}

/** @param {Context} context @param {number} width @param {number} height */
function paintBush(context, width, height) {
  const random = createRandom(52);
  const clumps = Array.from({ length: 46 }, (_, index) => {
    const across = ((index * 0.618) % 1) * 2 - 1;
    const top = Math.sqrt(1 - across * across) * (0.84 + 0.16 * Math.sin(7 * across + 1));
    const up = top * random() ** 0.6;
    return {
      x: width * (0.5 + 0.37 * across),
      y: height * (0.92 - 0.66 * up),
      radius: width * (0.06 + 0.035 * random()),
      glow: -0.12 * across + 0.3 * (up - 0.62),
      order: -up + 0.35 * random(),
    };
  });
  clumps.sort((a, b) => a.order - b.order);
  // What is behind shows dark between the clumps.
  for (const across of [-0.2, 0.02, 0.22]) {
    const behind = { x: width * (0.5 + across), y: height * 0.72, radius: width * 0.17, glow: -0.36 };
    paintClump(context, behind, { colors: BUSH_LEAVES, dab: 15, random });
  }
  for (const clump of clumps) {
    paintClump(context, clump, { colors: BUSH_LEAVES, dab: 10, random });
    if (random() < 0.55) scatterBlossoms(context, clump, { colors: BLOSSOMS, count: 5, size: 12, random });
  }
  // Some shoots stand out of it.
  for (const { x, y, radius } of clumps.filter((_, index) => index % 4 === 0)) {
    const path = sweep([x, y - radius * 0.6], -Math.PI / 2 + 0.9 * (random() - 0.5), 34, 0.5);
    stroke(context, path, { width: 6, color: BUSH_LEAVES(0.7), random });
  }
  paintGrassFoot(context, {
    from: width * 0.08,
    to: width * 0.92,
    y: height,
    height: 70,
    colors: GRASS,
    random,
  });
}
