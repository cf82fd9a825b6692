import { distance } from "./geometry.mjs";
import { metres } from "./places.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {import("./streets.mjs").Street} Street */

/** Side of a cell that things are looked up by, in map units. No building is longer. */
export const CELL = 0.3;

/** Half a road with its pavement, in metres, by the street's kind. */
const HALF_WIDTHS = [16, 7, 14.5, 11, 9, 2, 5];

/** Tells whether a place lies beside every road. @param {readonly Street[]} streets @returns {(spot: Spot) => boolean} */
export function nearStreets(streets) {
  /** @type {Map<string, { from: Spot, to: Spot, half: number }[]>} */
  const cells = new Map();
  for (const { kind, points } of streets) {
    const half = metres(HALF_WIDTHS[kind] ?? 0);
    for (const [index, to] of points.slice(1).entries()) {
      const from = points[index] ?? to;
      const road = { from, to, half };
      const [west, east] = [Math.min(from[0], to[0]) - half, Math.max(from[0], to[0]) + half];
      const [north, south] = [Math.min(from[1], to[1]) - half, Math.max(from[1], to[1]) + half];
      for (let column = Math.floor(west / CELL); column <= east / CELL; column++) {
        for (let row = Math.floor(north / CELL); row <= south / CELL; row++) {
          const key = `${column} ${row}`;
          const cell = cells.get(key);
          if (cell) cell.push(road);
          else cells.set(key, [road]);
        }
      }
    }
  }
  return (spot) => {
    const roads = cells.get(`${Math.floor(spot[0] / CELL)} ${Math.floor(spot[1] / CELL)}`) ?? [];
    return roads.every(({ from, to, half }) => distanceToStretch(spot, from, to) >= half);
  };
}

/** @param {Spot} spot @param {Spot} from @param {Spot} to */
function distanceToStretch(spot, from, to) {
  const [dx, dz] = [to[0] - from[0], to[1] - from[1]];
  const share = ((spot[0] - from[0]) * dx + (spot[1] - from[1]) * dz) / (dx * dx + dz * dz || 1);
  const along = Math.min(1, Math.max(0, share));
  return distance(spot, [from[0] + dx * along, from[1] + dz * along]);
}
