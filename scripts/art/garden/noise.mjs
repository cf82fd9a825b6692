// Smooth noise for what grows and stands in the garden's paintings.

/** From 0 to 1. It repeats after `period` cells, if there is one. @param {number} x @param {number} y @param {number} [period] */
export function noise(x, y, period = 0) {
  const [left, top] = [Math.floor(x), Math.floor(y)];
  const [across, down] = [ease(x - left), ease(y - top)];
  const upper = mix(cell(left, top, period), cell(left + 1, top, period), across);
  const lower = mix(cell(left, top + 1, period), cell(left + 1, top + 1, period), across);
  return mix(upper, lower, down);
}

/** Several octaves of it, from 0 to 1. @param {number} x @param {number} y @param {number} octaves @param {number} [period] */
export function fractal(x, y, octaves, period = 0) {
  let [sum, reach, share] = [0, 0, 1];
  for (let octave = 0; octave < octaves; octave++) {
    const scale = 2 ** octave;
    sum += share * noise(x * scale + 17 * octave, y * scale + 31 * octave, period * scale);
    reach += share;
    share *= 0.5;
  }
  return sum / reach;
}

/** With sharp crests, from 0 to 1. @param {number} x @param {number} y @param {number} octaves */
export function ridges(x, y, octaves) {
  let [sum, reach, share, before] = [0, 0, 1, 1];
  for (let octave = 0; octave < octaves; octave++) {
    const scale = 2.05 ** octave;
    const ridge = (1 - Math.abs(2 * noise(x * scale + 17 * octave, y * scale + 31 * octave) - 1)) ** 2;
    sum += share * ridge * before;
    reach += share;
    // Detail shows on the crests more than in the valleys.
    before = Math.min(1, 0.35 + ridge);
    share *= 0.5;
  }
  return sum / reach;
}

/** @param {number} from @param {number} to @param {number} share */
export function mix(from, to, share) {
  return from + (to - from) * share;
}

/** @param {number} from @param {number} to @param {number} value */
export function smoothstep(from, to, value) {
  return ease(Math.min(1, Math.max(0, (value - from) / (to - from))));
}

/** @param {number} way */
function ease(way) {
  return way * way * (3 - 2 * way);
}

/** @param {number} x @param {number} y @param {number} period */
function cell(x, y, period) {
  const [column, row] = period ? [wrap(x, period), wrap(y, period)] : [x, y];
  let hash = Math.imul(column | 0, 0x27d4eb2d) ^ Math.imul(row | 0, 0x165667b1);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** @param {number} value @param {number} period */
function wrap(value, period) {
  return ((value % period) + period) % period;
}
