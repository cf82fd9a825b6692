// Where a neighbourhood's streets run on the ground.
import { metres, spotOf } from "./places.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {import("./grids.mjs").Grid} Grid */

/** In steps east and north of the grid's origin. @param {Grid} grid @returns {(column: number, row: number) => Spot} */
export function gridToGround(grid) {
  const [x, z] = spotOf(grid.origin);
  const lean = (grid.bearing * Math.PI) / 180;
  const [across, up] = [metres(grid.step[0]), metres(grid.step[1])];
  return (column, row) => [
    x + column * across * Math.cos(lean) - row * up * Math.sin(lean),
    z - column * across * Math.sin(lean) - row * up * Math.cos(lean),
  ];
}

/** The other way round. @param {Grid} grid @returns {(x: number, z: number) => readonly [column: number, row: number]} */
export function groundToGrid(grid) {
  const [x0, z0] = spotOf(grid.origin);
  const lean = (grid.bearing * Math.PI) / 180;
  const [across, up] = [metres(grid.step[0]), metres(grid.step[1])];
  return (x, z) => [
    ((x - x0) * Math.cos(lean) - (z - z0) * Math.sin(lean)) / across,
    (-(x - x0) * Math.sin(lean) - (z - z0) * Math.cos(lean)) / up,
  ];
}
