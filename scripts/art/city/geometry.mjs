// Lines and areas on the ground, in map units.

/** @typedef {import("./places.mjs").Spot} Spot */

/** @param {Spot} from @param {Spot} to */
export const distance = (from, to) => Math.hypot(to[0] - from[0], to[1] - from[1]);

/** @param {Spot} from @param {Spot} to @param {number} share @returns {Spot} */
export const between = (from, to, share) => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

/** @param {readonly Spot[]} area @param {Spot} spot */
export function isInside(area, [x, z]) {
  let inside = false;
  for (let index = 0, last = area.length - 1; index < area.length; last = index++) {
    const [ax, az] = corner(area, index);
    const [bx, bz] = corner(area, last);
    if (az > z !== bz > z && x < ax + ((z - az) / (bz - az)) * (bx - ax)) inside = !inside;
  }
  return inside;
}

/** How far along each of two stretches they cross, from 0 to 1. @param {Spot} a @param {Spot} b @param {Spot} c @param {Spot} d */
export function crossing(a, b, c, d) {
  const [abx, abz, cdx, cdz] = [b[0] - a[0], b[1] - a[1], d[0] - c[0], d[1] - c[1]];
  const turn = abx * cdz - abz * cdx;
  // Nearly the same way: they share a road or never meet.
  if (Math.abs(turn) < 0.05 * Math.hypot(abx, abz) * Math.hypot(cdx, cdz)) return undefined;
  const first = ((c[0] - a[0]) * cdz - (c[1] - a[1]) * cdx) / turn;
  const second = ((c[0] - a[0]) * abz - (c[1] - a[1]) * abx) / turn;
  return first >= 0 && first <= 1 && second >= 0 && second <= 1 ? { first, second } : undefined;
}

/** The parts of a straight line that lie inside an area. @param {Spot} from @param {Spot} to @param {readonly Spot[]} area */
export function clip(from, to, area) {
  const cuts = area.flatMap((end, index) => {
    const met = crossing(from, to, corner(area, (index + area.length - 1) % area.length), end);
    return met ? [met.first] : [];
  });
  const shares = [0, ...cuts.sort((a, b) => a - b), 1];
  return shares.slice(1).flatMap((end, index) => {
    const start = shares[index] ?? 0;
    return isInside(area, between(from, to, (start + end) / 2)) ? [{ start, end }] : [];
  });
}

/** @param {readonly Spot[]} area @param {number} index @returns {Spot} */
const corner = (area, index) => area[index] ?? [0, 0];

/**
 * Calls back for every cell of a grid whose middle lies in the area, with the cell's index.
 * @param {readonly Spot[]} area @param {number} side cells each way @param {number} step cells per map unit
 * @param {(index: number) => void} visit
 */
export function fillArea(area, side, step, visit) {
  const rows = area.map(([, z]) => z * step);
  const last = Math.min(side - 1, Math.ceil(Math.max(...rows)));
  for (let row = Math.max(0, Math.floor(Math.min(...rows))); row <= last; row++) {
    const z = (row + 0.5) / step;
    const edges = area.flatMap(([bx, bz], index) => {
      const [ax, az] = corner(area, (index + area.length - 1) % area.length);
      return az > z !== bz > z ? [(ax + ((z - az) / (bz - az)) * (bx - ax)) * step] : [];
    });
    edges.sort((a, b) => a - b);
    for (let pair = 0; pair + 1 < edges.length; pair += 2) {
      const [from = 0, to = 0] = edges.slice(pair);
      const end = Math.min(side, Math.ceil(to - 0.5));
      for (let column = Math.max(0, Math.ceil(from - 0.5)); column < end; column++)
        visit(row * side + column);
    }
  }
}
