// Water plants. How far the current moves a corner stands in its colour's alpha.
import { Color, Vector3 } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { createRandom } from "../kit/random.mjs";
import { mix, sheet, weigh } from "./curves.mjs";
import { groundAt } from "./ground.mjs";

/** @typedef {import("three").BufferGeometry} BufferGeometry */
/** @typedef {{ low: string, high: string }} Greens */

const EELGRASS = { low: "#1F5A2A", high: "#8FCB4A" };
const SWORD = { low: "#2C6B2B", high: "#A6D65A" };
const RED = { low: "#8E2F3A", high: "#FF8468" };
const MOSS = { low: "#2E7A35", high: "#B7E36A" };
const KELP = { low: "#4A4A1C", high: "#C9A83C" };

export function makePlants() {
  const random = createRandom(41);
  /** @param {number} x @param {number} z @param {number} spread @param {number} count @param {(at: Vector3) => BufferGeometry[]} grow */
  const patch = (x, z, spread, count, grow) =>
    Array.from({ length: count }, () => {
      const [angle, away] = [2 * Math.PI * random(), spread * Math.sqrt(random())];
      const [atX, atZ] = [x + away * Math.cos(angle), z + 0.6 * away * Math.sin(angle)];
      return grow(new Vector3(atX, groundAt(atX, atZ) - 0.04, atZ));
    }).flat();

  const eelgrass = (/** @type {number} */ high) => (/** @type {Vector3} */ at) => [
    ribbon(at, {
      high: high * mix(0.6, 1.1, random()),
      wide: mix(0.09, 0.17, random()),
      lean: 0.5,
      twist: 1.4,
      colors: EELGRASS,
      random,
    }),
  ];
  const sword = (/** @type {Vector3} */ at) =>
    Array.from({ length: 13 }, (_, index) =>
      leaf(at, {
        turn: index * 2.4,
        long: mix(0.7, 1.35, random()),
        wide: 0.13,
        rise: mix(0.55, 1.25, random()),
        colors: SWORD,
      }),
    );
  const carpet = (/** @type {Vector3} */ at) =>
    Array.from({ length: 7 }, () =>
      ribbon(at.clone().add(new Vector3(0.2 * (random() - 0.5), 0, 0.2 * (random() - 0.5))), {
        high: mix(0.14, 0.38, random()),
        wide: 0.034,
        lean: 1.1,
        twist: 0.4,
        colors: MOSS,
        random,
        rows: 3,
      }),
    );
  const bush = (/** @type {number} */ high) => (/** @type {Vector3} */ at) =>
    leafy(at, {
      high: high * mix(0.7, 1.1, random()),
      ...{ every: 0.15, around: 4, long: 0.34, wide: 0.15, rise: 0.75, colors: RED, random },
    });
  const kelp = (/** @type {Vector3} */ at) =>
    leafy(at, {
      high: mix(4.4, 6.6, random()),
      ...{ every: 0.34, around: 2, long: 0.85, wide: 0.26, rise: 0.6, colors: KELP, random },
    });

  return mergeGeometries([
    ...patch(-12.4, -7.4, 1.6, 24, eelgrass(5.4)),
    ...patch(-4, -7.6, 1.1, 22, eelgrass(3.9)),
    ...patch(4.6, -7.5, 1.3, 24, eelgrass(4.4)),
    ...patch(13.6, -7.3, 1.7, 24, eelgrass(5.6)),
    ...patch(-14.4, -4.2, 1, 5, kelp),
    ...patch(7.6, -7.6, 0.9, 4, kelp),
    ...patch(14.6, -4.6, 1.1, 5, kelp),
    ...patch(-6, -3.4, 0.7, 3, sword),
    ...patch(7.9, -2.9, 0.9, 4, sword),
    ...patch(3.1, -6.4, 0.5, 2, sword),
    ...patch(-2.4, -6.5, 0.75, 9, bush(1.9)),
    ...patch(11.5, -3, 0.8, 8, bush(1.9)),
    ...patch(-9.4, -2.9, 0.8, 9, bush(1.6)),
    ...patch(-8.4, -0.7, 1.2, 26, carpet),
    ...patch(7.9, -0.6, 1.3, 30, carpet),
    ...patch(1.6, -5.6, 1.3, 20, carpet),
    ...patch(-3.1, -3.2, 0.6, 10, carpet),
  ]);
}

/**
 * @typedef {object} Ribbon
 * @property {number} high @property {number} wide @property {number} lean @property {number} twist
 * @property {Greens} colors @property {() => number} random @property {number} [rows]
 */

/** @param {Vector3} at @param {Ribbon} shape */
function ribbon(at, { high, wide, lean, twist, colors, random, rows = 8 }) {
  const [turn, drift] = [2 * Math.PI * random(), 2 * Math.PI * random()];
  const way = wayUp(at, high, lean, drift);
  const blade = sheet(1, rows, (a, b) => {
    const [x, y, z] = way(b);
    const half = (a - 0.5) * wide * (1 - b ** 4 * 0.9) * mix(0.75, 1, Math.min(1, 3 * b));
    const angle = turn + twist * b;
    return { at: [x + half * Math.cos(angle), y, z + half * Math.sin(angle)] };
  });
  return grown(blade, at.y, high, colors);
}

/** @param {Vector3} at @param {{ turn: number, long: number, wide: number, rise: number, colors: Greens }} shape */
function leaf(at, { turn, long, wide, rise, colors }) {
  const blade = sheet(2, 7, (a, b) => {
    const stalk = 0.35;
    const full = b < stalk ? 0.12 : Math.sin((Math.PI * (b - stalk)) / (1 - stalk)) ** 0.7 + 0.05;
    const [side, away] = [(a - 0.5) * 2 * wide * full, long * (Math.sin(rise * b * 0.9) * 0.62)];
    const up =
      long * b * Math.cos(0.55 * rise * b) - 0.05 * Math.abs(side) + 0.35 * (Math.abs(a - 0.5) * wide);
    return {
      at: [
        at.x + away * Math.cos(turn) - side * Math.sin(turn),
        at.y + up,
        at.z + away * Math.sin(turn) + side * Math.cos(turn),
      ],
    };
  });
  return grown(blade, at.y, long, colors);
}

/**
 * @typedef {object} Leafy
 * @property {number} high @property {number} every how far its leaves are apart @property {number} around how many grow there
 * @property {number} long @property {number} wide @property {number} rise @property {Greens} colors @property {() => number} random
 */

/** A stem with leaves all the way up, smaller toward the top. @param {Vector3} at @param {Leafy} plant */
function leafy(at, { high, every, around, long, wide, rise, colors, random }) {
  const drift = 2 * Math.PI * random();
  const way = wayUp(at, high, 0.15, drift);
  const parts = [0, Math.PI / 2].map((turn) => {
    const blade = sheet(1, 8, (a, b) => {
      const [x, y, z] = way(b);
      const half = (a - 0.5) * 0.055 * (1 - 0.6 * b);
      return { at: [x + half * Math.cos(turn), y, z + half * Math.sin(turn)] };
    });
    return grown(blade, at.y, high, colors);
  });
  const levels = Math.round(high / every);
  for (let level = 1; level <= levels; level++) {
    const share = level / levels;
    const [x, y, z] = way(share);
    for (let index = 0; index < around; index++) {
      const turn = level * 2.4 + (index * 2 * Math.PI) / around + 0.4 * random();
      const reach = long * (1 - 0.5 * share) * mix(0.8, 1.2, random());
      const blade = sheet(1, 3, (a, b) => {
        const side = (a - 0.5) * wide * Math.sin(Math.PI * (0.1 + 0.88 * b)) ** 0.8;
        // Flat leaves would vanish for whoever looks from the front.
        const up = reach * (rise * b - 0.55 * b * b) + 0.75 * side;
        return {
          at: [
            x + reach * b * Math.cos(turn) - 0.65 * side * Math.sin(turn),
            y + up,
            z + reach * b * Math.sin(turn) + 0.65 * side * Math.cos(turn),
          ],
        };
      });
      parts.push(grown(blade, at.y, high, colors));
    }
  }
  return parts;
}

/** Bent by the current, and a little curled. @param {Vector3} at @param {number} high @param {number} lean @param {number} drift */
function wayUp(at, high, lean, drift) {
  return (/** @type {number} */ share) => {
    const bend = lean * high * 0.3 * share * share;
    const curl = 0.07 * high * Math.sin(4.5 * share + drift) * share;
    return /** @type {const} */ ([
      at.x + bend * Math.cos(drift) + curl,
      at.y + high * share * (1 - 0.08 * lean * share),
      at.z + 0.5 * bend * Math.sin(drift),
    ]);
  };
}

/** Rooted at the sand, free at the top. @param {BufferGeometry} shape @param {number} root @param {number} high @param {Greens} colors */
function grown(shape, root, high, { low, high: tip }) {
  const [dark, light] = [new Color(low), new Color(tip)];
  const color = new Color();
  const share = (/** @type {number} */ y) => Math.min(1, Math.max(0, (y - root) / high));
  shape.deleteAttribute("uv");
  shape.deleteAttribute("uv1");
  tint(shape, ({ y }) => color.lerpColors(dark, light, share(y) ** 0.8));
  return weigh(shape, (_, y) => share(y) ** 1.4 * Math.min(1, 0.35 + high / 5));
}
