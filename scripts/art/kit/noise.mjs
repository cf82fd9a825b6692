// Noise in space, which has no seams and no poles on whatever lies in it.

/** From about -1 to 1, with lumps of about 1. @param {number} x @param {number} y @param {number} z */
export function noise(x, y, z) {
  const [left, low, back] = [Math.floor(x), Math.floor(y), Math.floor(z)];
  const [dx, dy, dz] = [x - left, y - low, z - back];
  const [sx, sy, sz] = [ease(dx), ease(dy), ease(dz)];
  let sum = 0;
  for (let corner = 0; corner < 8; corner++) {
    const [cx, cy, cz] = [corner & 1, (corner >> 1) & 1, corner >> 2];
    const weight = (cx ? sx : 1 - sx) * (cy ? sy : 1 - sy) * (cz ? sz : 1 - sz);
    sum += weight * slope(left + cx, low + cy, back + cz, dx - cx, dy - cy, dz - cz);
  }
  return sum;
}

/** With ever finer lumps on it. @param {number} x @param {number} y @param {number} z @param {number} octaves */
export function layeredNoise(x, y, z, octaves) {
  let [sum, size, share] = [0, 1, 0.5];
  for (let octave = 0; octave < octaves; octave++) {
    // Each layer lies elsewhere, so that their lattices don't show together.
    sum += share * noise(x * size + 17.3 * octave, y * size - 9.1 * octave, z * size + 4.7 * octave);
    size *= 2.03;
    share /= 2;
  }
  return sum;
}

/** Crests from 0 up to 1, as of mountains. @param {number} x @param {number} y @param {number} z @param {number} octaves */
export function crestedNoise(x, y, z, octaves) {
  let [sum, size, share, whole] = [0, 1, 0.5, 0];
  for (let octave = 0; octave < octaves; octave++) {
    const crest =
      1 - Math.min(1, 1.6 * Math.abs(noise(x * size + 7.7 * octave, y * size, z * size - 3.1 * octave)));
    sum += share * crest * crest;
    whole += share;
    size *= 2.07;
    share /= 2;
  }
  return sum / whole;
}

/** @param {number} share */
function ease(share) {
  return share * share * share * (share * (share * 6 - 15) + 10);
}

/** @param {number} a @param {number} b @param {number} c @param {number} dx @param {number} dy @param {number} dz */
function slope(a, b, c, dx, dy, dz) {
  let hash = Math.imul(a, 0x27d4eb2d) ^ Math.imul(b, 0x165667b1) ^ Math.imul(c, 0x9e3779b1);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  hash ^= hash >>> 16;
  // Towards the middles of a cube's edges.
  const first = hash & 8 ? dy : dx;
  const second = hash & 4 ? dz : hash & 8 ? dx : dy;
  return (hash & 1 ? first : -first) + (hash & 2 ? second : -second);
}
