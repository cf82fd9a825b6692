import { MathUtils } from "three";
import { createRandom } from "../kit/random.mjs";
import { stroke } from "../kit/strokes.mjs";
import { paintClump, paintGrassFoot, scatterBlossoms } from "./foliage.mjs";
import { ramp } from "./palette.mjs";

/** @typedef {import("./foliage.mjs").Context} Context */
/** @typedef {readonly [number, number]} Spot */

const WOOD = ramp("#8f9cc4", "#c9cde2", "#f4efe6", "#fffdf6");
const ROOF = ramp("#8c3f57", "#c05a55", "#e8825f", "#ffb784");
const STONE = ramp("#8f8ca3", "#c9c0b8", "#f0e6d2");
const LEAVES = ramp("#1f5d41", "#35873f", "#6db748", "#b9de62");
const LAVENDER = ramp("#4b62a8", "#8a7fd0", "#c9b4f2");
const GRASS = ramp("#35893f", "#5fb146", "#95cf52");
const ROSES = ["#ff7d9c", "#ffb1c3", "#ffe1e6", "#f2557d"];
const DAISIES = ["#ffffff", "#fff3c4"];

/** It has eight corners, and is seen from a little above. Measures in pixels. */
const CORNERS = 8;
const MIDDLE = 400;
const GROUND = 604;
const TILT = 0.075;
const FLOOR = { height: 34, radius: 214 };
const POSTS = { radius: 192, height: 232, width: 13 };
const EAVES = { radius: 246, drop: 8 };
const TOP = { radius: 20, height: 210 };

/** Which corners are in front, from left to right. The entrance lies between the middle two. */
const FRONT = [6, 7, 0, 1];
const BACK = [5, 4, 3, 2];

/** @param {Context} context */
export function paintGazebo(context) {
  const random = createRandom(19);
  const floor = GROUND - FLOOR.height;
  const eaves = floor - POSTS.height;

  paintFloor();
  for (const corner of BACK) paintPost(corner, 0.28);
  for (const corner of BACK.slice(0, -1)) paintRail(corner, corner - 1, 0.26);
  paintRail(6, 5, 0.32);
  paintRail(2, 1, 0.2);
  paintRail(6, 7, 0.86);
  paintRail(0, 1, 0.5);
  for (const corner of FRONT) paintPost(corner, 0.78);
  for (const [index, corner] of FRONT.slice(0, -1).entries()) paintArch(corner, 0.92 - 0.22 * index);
  paintRoof();
  paintSteps();
  paintPlants();

  /** A corner of the eight at this distance from the middle. @param {number} corner @param {number} radius @param {number} y @returns {Spot} */
  function at(corner, radius, y) {
    const angle = ((corner + 0.5) / CORNERS) * 2 * Math.PI;
    return [MIDDLE + radius * Math.sin(angle), y + TILT * radius * Math.cos(angle)];
  }

  /** @param {Spot} from @param {Spot} to @param {number} width @param {import("./palette.mjs").Rgb} color */
  function bar(from, to, width, color) {
    const path = Array.from({ length: 9 }, (_, index) => between(from, to, -0.03 + (1.06 * index) / 8));
    stroke(context, path, {
      width,
      color,
      opacity: 0.97,
      unevenness: 7,
      dryness: 0.1,
      random: () => 0.2 * random() + 0.4,
    });
  }

  function paintFloor() {
    for (let row = 0; row <= 10; row++) {
      const y = MathUtils.lerp(floor, GROUND, row / 10);
      for (const [index, corner] of [5, ...FRONT].entries()) {
        const light = 0.85 - 0.17 * index - 0.25 * (row / 10) - (row % 5 === 0 ? 0.2 : 0);
        bar(at(corner, FLOOR.radius, y), at(corner + 1, FLOOR.radius, y), 5, STONE(light));
      }
    }
    for (let board = 0; board < 12; board++) {
      const y = floor - TILT * FLOOR.radius + (2 * TILT * FLOOR.radius * board) / 11;
      const half = FLOOR.radius * Math.sqrt(Math.max(0.1, 1 - ((2 * board) / 11 - 1) ** 2));
      bar([MIDDLE - half, y], [MIDDLE + half, y], 5, STONE(0.52 + 0.12 * random()));
    }
  }

  /** @param {number} corner @param {number} light */
  function paintPost(corner, light) {
    const [x, foot] = at(corner, POSTS.radius, floor);
    const [, head] = at(corner, POSTS.radius, eaves);
    for (let strip = 0; strip < 4; strip++) {
      const aside = (strip / 3 - 0.5) * POSTS.width;
      bar([x + aside, foot], [x + aside, head], 5.5, WOOD(light + 0.2 - 0.17 * strip));
    }
    for (const y of [foot - 4, foot - 62, head + 44]) {
      bar([x - POSTS.width * 0.8, y], [x + POSTS.width * 0.8, y], 8, WOOD(light + 0.08));
    }
  }

  /** Two rails with balusters between them. @param {number} corner @param {number} next @param {number} light */
  function paintRail(corner, next, light) {
    const [from, to] = [at(corner, POSTS.radius, floor), at(next, POSTS.radius, floor)];
    const raised = (/** @type {Spot} */ [x, y], /** @type {number} */ height) =>
      /** @type {Spot} */ ([x, y - height]);
    const count = Math.max(2, Math.round(Math.abs(to[0] - from[0]) / 15));
    for (let index = 1; index < count; index++) {
      const foot = between(from, to, index / count);
      bar(raised(foot, 10), raised(foot, 56), 5, WOOD(light - 0.08));
    }
    for (const height of [10, 58]) bar(raised(from, height), raised(to, height), 7.5, WOOD(light + 0.1));
  }

  /** What the posts carry, with a bow under it. @param {number} corner @param {number} light */
  function paintArch(corner, light) {
    const [from, to] = [at(corner, POSTS.radius, eaves), at(corner + 1, POSTS.radius, eaves)];
    for (let slat = 0; slat <= 12; slat++) {
      const way = slat / 12;
      const top = between(from, to, way);
      const depth = 22 + 44 * Math.abs(2 * way - 1) ** 2.6;
      bar([top[0], top[1] - 2], [top[0], top[1] + depth], 5, WOOD(light - 0.12));
    }
    const bow = Array.from({ length: 13 }, (_, index) => {
      const way = index / 12;
      const [x, y] = between(from, to, way);
      return /** @type {Spot} */ ([x, y + 24 + 44 * Math.abs(2 * way - 1) ** 2.6]);
    });
    stroke(context, bow, {
      width: 7,
      color: WOOD(light + 0.1),
      opacity: 1,
      unevenness: 6,
      dryness: 0,
      random,
    });
    bar([from[0], from[1] + 4], [to[0], to[1] + 4], 13, WOOD(light));
  }

  /** Shingles in rows, the upper ones over the lower ones. */
  function paintRoof() {
    const rows = 19;
    for (const [index, corner] of [5, ...FRONT].entries()) {
      const light = [0.72, 0.95, 0.66, 0.36, 0.14][index] ?? 0.5;
      for (let row = 0; row < rows; row++) {
        const [low, high] = [row / rows, (row + 1.5) / rows];
        const [left, right] = [roofAt(corner, low), roofAt(corner + 1, low)];
        const [upLeft, upRight] = [roofAt(corner, high), roofAt(corner + 1, high)];
        const count = Math.max(1, Math.round(Math.abs(right[0] - left[0]) / 13));
        for (let shingle = 0; shingle < count; shingle++) {
          const way = (shingle + 0.5 + (row % 2 ? 0.25 : -0.25)) / count;
          const color = ROOF(light + 0.08 * (low - 0.5) + 0.2 * (random() - 0.5));
          bar(
            between(upLeft, upRight, way),
            between(left, right, way),
            Math.abs(right[0] - left[0]) / count + 3,
            color,
          );
        }
      }
    }
    // Light on the ridges, and the board along the eaves.
    for (const corner of FRONT) {
      const ridge = Array.from({ length: 12 }, (_, index) => roofAt(corner, index / 11));
      stroke(context, ridge, {
        width: 6,
        color: ROOF(corner > 5 ? 1 : 0.6),
        unevenness: 10,
        dryness: 0,
        random,
      });
      if (corner !== 1) bar(roofAt(corner, 0), roofAt(corner + 1, 0), 11, WOOD(corner === 0 ? 0.5 : 0.92));
    }
    const [, peak] = roofAt(0, 1);
    bar([MIDDLE, peak + 12], [MIDDLE, peak - 42], 6, WOOD(0.7));
    for (const [height, radius] of /** @type {const} */ ([
      [4, 17],
      [16, 11],
      [32, 7],
    ])) {
      bar([MIDDLE - radius, peak - height], [MIDDLE + radius, peak - height], radius, WOOD(0.85));
    }
  }

  /** On the edge between two faces: 0 at the eaves, 1 at the top. It swings in, like a tent. @param {number} corner @param {number} up @returns {Spot} */
  function roofAt(corner, up) {
    const radius = MathUtils.lerp(EAVES.radius, TOP.radius, up ** 0.72);
    return at(corner, radius, eaves + EAVES.drop - TOP.height * up ** 1.12);
  }

  function paintSteps() {
    for (let step = 0; step < 3; step++) {
      const [half, y] = [66 + 13 * step, floor + 22 + 13 * step];
      bar([MIDDLE - half, y], [MIDDLE + half, y], 9, STONE(0.98));
      bar([MIDDLE - half, y + 8], [MIDDLE + half, y + 8], 7, STONE(0.34));
    }
  }

  /** Roses that climb up one side, bushes on both, and lavender before them. */
  function paintPlants() {
    for (let index = 0; index < 19; index++) {
      const way = index / 18;
      const clump = {
        x: MIDDLE - 188 + 26 * Math.sin(way * 7) + 46 * way ** 3,
        y: GROUND - 30 - 300 * way,
        radius: 30 - 10 * way + 8 * random(),
      };
      paintClump(context, clump, { colors: LEAVES, dab: 8, random });
      scatterBlossoms(context, clump, { colors: ROSES, count: 9, size: 9, random });
    }
    for (const [x, radius] of /** @type {const} */ ([
      [84, 56],
      [160, 44],
      [640, 48],
      [706, 62],
      [580, 36],
    ])) {
      const bush = { x, y: GROUND - radius * 0.3, radius, flatness: 0.85 };
      paintClump(context, bush, { colors: LEAVES, dab: 9, random });
      scatterBlossoms(context, bush, { colors: x > MIDDLE ? DAISIES : ROSES, count: 20, size: 8, random });
    }
    for (const [from, to] of /** @type {const} */ ([
      [110, 312],
      [492, 690],
    ])) {
      paintGrassFoot(context, { from, to, y: GROUND + 34, height: 62, colors: LAVENDER, random });
    }
    paintGrassFoot(context, { from: 10, to: 790, y: 656, height: 52, colors: GRASS, random });
  }
}

/** @param {Spot} from @param {Spot} to @param {number} way @returns {Spot} */
function between(from, to, way) {
  return [MathUtils.lerp(from[0], to[0], way), MathUtils.lerp(from[1], to[1], way)];
}
