import { createRandom } from "../kit/random.mjs";
import { stroke } from "../kit/strokes.mjs";
import { paintClump, paintGrassFoot, scatterBlossoms } from "./foliage.mjs";
import { blend, ramp } from "./palette.mjs";

/** @typedef {import("./foliage.mjs").Context} Context */
/** @typedef {(light: number) => import("./palette.mjs").Rgb} Colors */

const OAK = ramp("#1d5a47", "#2e7d45", "#5fae45", "#a3d355", "#d9ec7e");
const LINDEN = ramp("#215f52", "#388c50", "#7cbf4e", "#bfdf62", "#ecf39a");
const POPLAR = ramp("#1c5650", "#2f7d58", "#5aa85a", "#93cc6a", "#c9e68f");
const BUSH = ramp("#1f5d41", "#35873f", "#6db748", "#aed95c");
const BARK = ramp("#4b3a45", "#7a5c50", "#b08b6a", "#dcc09a");
const GRASS = ramp("#35893f", "#5fb146", "#95cf52");
const BLOSSOMS = ["#ffffff", "#ffd7e4", "#ffc2d4"];

/** Two broad trees, a poplar behind them and bushes at their feet. @param {Context} context @param {number} width @param {number} height */
export function paintTrees(context, width, height) {
  const random = createRandom(77);
  const ground = height * 0.955;
  const at = (/** @type {number} */ share) => width * share;
  for (const [x, tall, broad] of /** @type {const} */ ([
    [0.5, 0.92, 0.056],
    [0.585, 0.8, 0.048],
  ])) {
    paintPoplar(context, { x: at(x), ground, height: height * tall, breadth: at(broad), random });
  }
  paintTree(context, {
    x: at(0.765),
    ground,
    height: height * 0.76,
    breadth: at(0.2),
    colors: LINDEN,
    random,
  });
  paintTree(context, { x: at(0.27), ground, height: height * 0.93, breadth: at(0.225), colors: OAK, random });
  for (const [x, radius] of /** @type {const} */ ([
    [0.08, 0.05],
    [0.15, 0.06],
    [0.4, 0.055],
    [0.48, 0.07],
    [0.56, 0.055],
    [0.86, 0.06],
    [0.93, 0.045],
  ])) {
    const bush = { x: at(x), y: ground - at(radius) * 0.5, radius: at(radius), flatness: 0.75 };
    paintClump(context, bush, { colors: BUSH, dab: 11, random });
    scatterBlossoms(context, bush, { colors: BLOSSOMS, count: 22, size: 9, random });
  }
  paintGrassFoot(context, {
    from: at(0.02),
    to: at(0.98),
    y: height,
    height: height * 0.1,
    colors: GRASS,
    random,
  });
}

/**
 * @typedef {object} Tree
 * @property {number} x
 * @property {number} ground
 * @property {number} height
 * @property {number} breadth half of its crown's width
 * @property {() => number} random
 */

/** @param {Context} context @param {Tree & { colors: Colors }} tree */
function paintTree(context, { x, ground, height, breadth, colors, random }) {
  const middle = ground - height * 0.62;
  const tall = height * 0.38;
  paintTrunk(context, { x, ground, top: middle + tall * 0.1, breadth: breadth * 0.085, random });
  // Boughs into the crown.
  for (const side of [-1, 1]) {
    const fork = ground - height * 0.26;
    const path = /** @type {const} */ ([
      [x, fork],
      [x + side * breadth * 0.2, fork - height * 0.08],
      [x + side * breadth * 0.48, fork - height * 0.13],
    ]);
    stroke(context, path, { width: breadth * 0.09, color: BARK(0.35 - 0.2 * side), unevenness: 16, random });
  }

  const clumps = Array.from({ length: 46 }, (_, index) => {
    const angle = index * 2.39996;
    const away = Math.sqrt((index + 0.5) / 46) * 0.86;
    const [across, down] = [away * Math.cos(angle), away * Math.sin(angle)];
    return {
      x: x + breadth * (across + 0.1 * (random() - 0.5)),
      y: middle + tall * (down * (down > 0 ? 0.8 : 1) + 0.1 * (random() - 0.5)),
      radius: breadth * (0.2 + 0.1 * random()),
      // The crown is one lit body, too.
      glow: -0.13 * across - 0.2 * down - 0.1,
      order: down + 0.6 * random() - 0.7 * (1 - away),
    };
  });
  const shadow = { x, y: middle, radius: breadth * 0.72, flatness: tall / breadth, glow: -0.3 };
  paintClump(context, shadow, { colors, dab: 16, random });
  // The lit top of each lies before the shadow under the one above it.
  clumps.sort((a, b) => a.order - b.order);
  for (const clump of clumps) paintClump(context, clump, { colors, dab: 9, random, density: 0.8 });
}

/** A tall flame of leaves. @param {Context} context @param {Tree} tree */
function paintPoplar(context, { x, ground, height, breadth, random }) {
  paintTrunk(context, { x, ground, top: ground - height * 0.3, breadth: breadth * 0.14, random });
  const colors = (/** @type {number} */ light) => blend(POPLAR(light), [168, 208, 214], 0.12);
  for (let index = 0; index < 26; index++) {
    const way = index / 25;
    const half = breadth * Math.sin(Math.PI * (0.12 + 0.86 * way) ** 0.75);
    const side = index % 2 ? 1 : -1;
    const clump = {
      x: x + side * half * 0.42 * random(),
      y: ground - height * (0.13 + 0.83 * way),
      radius: Math.max(breadth * 0.22, half * 0.75),
      flatness: 1.35,
      glow: -0.1 * side + 0.06 * way,
    };
    paintClump(context, clump, { colors, dab: 9, random, density: 0.7 });
  }
}

/** @param {Context} context @param {{ x: number, ground: number, top: number, breadth: number, random: () => number }} trunk */
function paintTrunk(context, { x, ground, top, breadth, random }) {
  for (let index = 0; index < 16; index++) {
    const across = (index / 15) * 2 - 1;
    const spread = (/** @type {number} */ way) => breadth * across * (0.75 + 0.75 * (1 - way) ** 3);
    const path = Array.from({ length: 12 }, (_, step) => step / 11).map(
      (way) =>
        /** @type {const} */ ([x + spread(way) + 2 * random(), ground + (top - ground) * way * 1.2 + 50]),
    );
    const color = BARK(0.62 - 0.5 * across + 0.2 * (random() - 0.5));
    stroke(context, path, { width: breadth * 0.3, color, unevenness: 14, random });
  }
}
