// Where in the markings' picture each part of a fish finds its own: a cell a species, the body's side above and fins below.
import { clamp } from "../smoothstep.mjs";

export const CELL = 320;
export const COLUMNS = 4;
export const ROWS = 2;
/** The body's share of a cell. */
export const BODY = 0.64;
/** Keeps neighbours from showing in the small copies of the picture. */
const GAP = 0.015;
/** The height on the flank at which no species has a marking. */
export const PLAIN_T = 0.02;

export const FINS = /** @type {const} */ (["dorsal", "anal", "tail", "pectoral"]);

/** @param {number} place @param {number} s from the nose to the tail @param {number} t from the belly to the back */
export function bodySpot(place, s, t) {
  return spot(place, inset(s), BODY * inset(1 - t));
}

/** @param {number} place @param {typeof FINS[number]} fin @param {number} a along its root @param {number} b toward its edge */
export function finSpot(place, fin, a, b) {
  return spot(
    place,
    (FINS.indexOf(fin) + inset(a, 4 * GAP)) / FINS.length,
    BODY + (1 - BODY) * inset(b, 2 * GAP),
  );
}

/** @param {number} share @param {number} [gap] */
function inset(share, gap = GAP) {
  return gap + clamp(share) * (1 - 2 * gap);
}

/** @param {number} place @param {number} x @param {number} y */
function spot(place, x, y) {
  return [((place % COLUMNS) + x) / COLUMNS, (Math.floor(place / COLUMNS) + y) / ROWS];
}
