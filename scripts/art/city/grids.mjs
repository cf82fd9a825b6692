// Each neighbourhood's streets as a grid. Columns climb from south to north and lean `bearing` degrees west; rows cross them
// at right angles. A street is named with its distance from the origin, in steps of `step` metres.
import * as north from "./grids-north.mjs";
import * as south from "./grids-south.mjs";
import * as west from "./grids-west.mjs";

/** @typedef {import("./places.mjs").Place} Place */
/**
 * @typedef {object} Grid
 * @property {Place} origin
 * @property {number} bearing
 * @property {readonly [across: number, up: number]} step
 * @property {Readonly<Record<string, number>>} columns east of the origin
 * @property {Readonly<Record<string, number>>} rows north of the origin
 * @property {readonly Place[]} within streets end at its edge, or at the last street before
 */

/** The hills that cars leap over are in this one. */
export const { NORTH } = north;

/** Where two grids meet, the earlier one's streets stay. @type {readonly Grid[]} */
export const GRIDS = [NORTH, north.SOMA, north.MISSION, ...Object.values(west), ...Object.values(south)];
