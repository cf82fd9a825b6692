/*
 * Holds six entries of the film table to exact bytes; step 0 has no path difference, hence black.
 */
import { expect, test } from "vitest";
import { buildFilmTable } from "./film-table";

test.each([
  [0, [0, 0, 0, 255]],
  [1, [80, 89, 105, 255]],
  [16, [214, 230, 255, 255]],
  [64, [75, 128, 255, 255]],
  [128, [136, 207, 255, 255]],
  [255, [221, 255, 237, 255]],
])("the film's colour at step %d", (step, color) => {
  expect([...buildFilmTable().slice(4 * step, 4 * step + 4)]).toEqual(color);
});
