// Folds of light in a ball of glass, which the assistant's orb is filled with.
import { labOf, rgbOf } from "./oklab.mjs";
import { clamp, smoothstep } from "./smoothstep.mjs";

/** @typedef {import("./oklab.mjs").Triple} Triple */

/**
 * How the folds lie. Angles are in radians.
 * @typedef {object} Folds
 * @property {number} heading from where the first of them comes
 * @property {number} veer how far the last one has turned since
 * @property {number} seed shifts their waves
 * @property {number} core how much light gathers in the middle
 */

/** A colour for each strength of light from 0 to 1. @typedef {(level: number) => Triple} Light */

const TURN = 2 * Math.PI;
const COUNT = 5;

/**
 * The color at a place from -1 to 1, at a share of a lap. After a lap each fold lies where the one before it lay, so the
 * light flows on without a seam.
 * @param {number} x @param {number} y @param {number} lap @param {Folds} folds
 * @param {readonly Light[]} lights from the first fold's side to the last one's
 */
export function colorAt(x, y, lap, folds, lights) {
  const { level, tone } = lightAt(x, y, lap, folds);
  const place = clamp(tone) * (lights.length - 1);
  const index = Math.min(lights.length - 2, Math.floor(place));
  const from = /** @type {Light} */ (lights[index])(level);
  const to = /** @type {Light} */ (lights[index + 1])(level);
  return rgbOf(mixTriples(from, to, smoothstep(0, 1, place - index)));
}

/** A smooth curve through colors, from the shadow to the brightest light. @param {string[]} colors @returns {Light} */
export function lightOf(...colors) {
  const stops = colors.map(labOf);
  const last = stops.length - 1;
  return (level) => {
    const place = clamp(level) * last;
    const index = Math.min(last - 1, Math.floor(place));
    const t = place - index;
    const stop = (/** @type {number} */ step) => /** @type {Triple} */ (stops[clamp(index + step, 0, last)]);
    const on = (/** @type {0 | 1 | 2} */ axis) => {
      const [a, b, c, d] = [stop(-1)[axis], stop(0)[axis], stop(1)[axis], stop(2)[axis]];
      return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d)));
    };
    return [on(0), on(1), on(2)];
  };
}

/** @param {number} x @param {number} y @param {number} lap @param {Folds} folds */
function lightAt(x, y, lap, { heading, veer, seed, core }) {
  const radius = Math.min(1, Math.hypot(x, y));
  // A ball bunches towards its rim what lies evenly inside it.
  const bend = 0.83 * (radius > 0 ? Math.asin(radius) / radius : 1);
  const angle = TURN * lap;
  const bentX = x * bend;
  const bentY = y * bend;
  const flowX =
    bentX +
    0.17 * Math.sin(2.1 * bentY + angle + 0.5 + seed) +
    0.08 * Math.sin(3.7 * bentY + 2 * bentX - angle + 1);
  const flowY =
    bentY +
    0.17 * Math.sin(2.3 * bentX - angle + 1.9 + seed) +
    0.07 * Math.sin(3.1 * bentX - 2.4 * bentY + angle);

  const slope = 0.35 * flowX + 0.75 * flowY;
  let tone = slope;
  let level = 0.4;
  for (let index = 0; index < COUNT; index++) {
    const age = (index + lap) / COUNT;
    const presence = smoothstep(0, 0.2, age) * (1 - smoothstep(0.8, 1, age));
    const direction = heading + veer * age + 0.2 * Math.sin(angle);
    const across = Math.cos(direction) * flowX + Math.sin(direction) * flowY;
    const along = Math.cos(direction) * flowY - Math.sin(direction) * flowX;
    // How far behind the fold's edge the place lies.
    const behind =
      across +
      1.05 * (1 - 2 * age) +
      0.28 * Math.sin(1.7 * along + 5 * age + seed) +
      0.1 * Math.sin(3.3 * along - 7 * age + angle);
    const blur = 0.5 + 0.5 * Math.sin(1.6 * along + 11 * age + 0.4 + seed);
    const edge = mix(0.04, 0.3, blur * blur);
    const cover = 0.9 * presence * smoothstep(-edge, edge, behind);
    const inside = Math.max(0, behind + edge / 4);
    const glow = 0.22 + 0.36 * Math.exp(-inside / 0.45) + mix(0.46, 0.16, blur) * Math.exp(-inside / 0.12);

    // Each fold shades what lies in front of its edge, and less at the rim, where all of them meet.
    const shade = 0.38 * (1 - 0.7 * radius ** 4) * presence * (1 - cover);
    level *= 1 - shade * Math.exp(Math.min(0, behind) / 0.25);
    level = mix(level, glow, cover);
    tone = mix(tone, slope + 0.5 * (age - 0.5) + 0.25 * Math.exp(-inside / 0.5), 0.7 * cover);
  }

  const fromBeam = 0.8 * flowX - 0.6 * flowY + 0.35 * Math.sin(angle) + 0.3 * (level - 0.5);
  level += 0.18 * Math.exp(-(fromBeam ** 2) / 0.05) * (1 - smoothstep(0.2, 1.05, radius));
  level += core * Math.exp(-(radius ** 2) / 0.3);
  // The glass darkens towards its rim, which then catches the light from above.
  level *= 1 - 0.2 * smoothstep(0.5, 0.95, radius);
  level += (0.33 - 0.17 * y) * (1 - Math.sqrt(1 - radius ** 2)) ** 3;
  return { level, tone: 0.5 + 0.9 * tone };
}

/** @param {Triple} from @param {Triple} to @param {number} share @returns {Triple} */
function mixTriples(from, to, share) {
  return [mix(from[0], to[0], share), mix(from[1], to[1], share), mix(from[2], to[2], share)];
}

/** @param {number} from @param {number} to @param {number} share */
function mix(from, to, share) {
  return from + (to - from) * share;
}
