/*
 * Turns the sand's mesh into a function from a place to a height. The corners are read once, in
 * world space, and sorted into a table by row and column; the returned function then blends the
 * four entries around a place. Sand that moves or changes later needs a new reading.
 */
import { type Mesh, Vector3 } from "three";
import type { SandHeight } from "./tank-measures";

type Axis = Readonly<{ start: number; step: number; count: number }>;

/** Reads the heights of the model's sand, whose corners lie on a grid. Beyond it the heights of its edge go on. */
export function readSandHeight(sand: Mesh): SandHeight {
  // Brings the parents' matrices up to date as well, since no frame may have been drawn yet.
  sand.updateWorldMatrix(true, false);
  const positions = sand.geometry.getAttribute("position");
  const corners = Array.from({ length: positions.count }, (_, index) =>
    new Vector3().fromBufferAttribute(positions, index).applyMatrix4(sand.matrixWorld),
  );
  const across = measureAxis(corners.map(({ x }) => x));
  const deep = measureAxis(corners.map(({ z }) => z));
  const heights = new Float32Array(across.count * deep.count);
  const cellOf = ({ start, step }: Axis, value: number) => Math.round((value - start) / step);
  // Rounding to the nearest cell makes the order of the corners irrelevant; if two share a cell,
  // the later one wins.
  for (const { x, y, z } of corners) heights[cellOf(deep, z) * across.count + cellOf(across, x)] = y;

  const heightOf = (column: number, row: number) =>
    heights[clampTo(deep, row) * across.count + clampTo(across, column)] as number;
  return (x, z) => {
    const column = (x - across.start) / across.step;
    const row = (z - deep.start) / deep.step;
    // These stay unclamped. Beyond the edge both neighbours are clamped to the same cell, and as
    // the two weights add up to 1, its height comes out unchanged.
    const [left, back] = [Math.floor(column), Math.floor(row)];
    const [toRight, toFront] = [column - left, row - back];
    const behind = heightOf(left, back) * (1 - toRight) + heightOf(left + 1, back) * toRight;
    const before = heightOf(left, back + 1) * (1 - toRight) + heightOf(left + 1, back + 1) * toRight;
    return behind * (1 - toFront) + before * toFront;
  };
}

/** Corners closer than this belong to one line of the grid. */
const SAME = 0.05;

function measureAxis(values: readonly number[]): Axis {
  // Rounded to hundredths, so that tiny differences between corners of one line vanish. Lines at
  // 0, 0.5 and 1 give a step of 0.5 and a count of 3.
  const lines = [...new Set(values.map((value) => Math.round(value * 100) / 100))].sort((a, b) => a - b);
  const gaps = lines.slice(1).map((line, index) => line - (lines[index] as number));
  const step = Math.min(...gaps.filter((gap) => gap > SAME));
  const [start, end] = [lines[0], lines.at(-1)];
  // Without a gap wide enough Math.min gets no values and returns Infinity, so a single line ends
  // up here, as does a mesh without corners.
  if (start === undefined || end === undefined || !Number.isFinite(step)) {
    throw new Error("The aquarium's sand is not a grid");
  }
  return { start, step, count: Math.round((end - start) / step) + 1 };
}

function clampTo({ count }: Axis, cell: number): number {
  return Math.min(count - 1, Math.max(0, cell));
}
