/*
 * Probes single points of the traced module path to check its rounding, seams and softened
 * corners.
 */
import { expect, test } from "vitest";
import { qrPaths } from "./qr-paths";

/**
 * The fillet has a radius of 0.28 round the corner at (3, 2): 0.05 inwards is dark, 0.2 inwards is
 * light already.
 */
const DARK = ["#...", "..##", "..#.", "...."];

test.each([
  ["a lone module is a dot", 0.5, 0.5, true],
  ["without corners", 0.08, 0.08, false],
  ["a run has round ends", 3.93, 1.07, false],
  ["and no seam", 3, 1.03, true],
  ["an inner corner is soft", 3.05, 2.05, true],
  ["but no wider than its curve", 3.2, 2.2, false],
  ["a corner with one dark side stays empty", 1.05, 0.05, false],
])("%s", (_, x, y, isDark) => {
  const never = () => false;
  const isData = (column: number, row: number) => DARK[row]?.[column] === "#";
  const { modules } = qrPaths({ size: 4, logoSpan: 0, isData, isFinder: never, isLogo: never }, 3.5);
  const context = new OffscreenCanvas(1, 1).getContext("2d");
  expect(context?.isPointInPath(new Path2D(modules), x, y)).toBe(isDark);
});
