/*
 * Checks `paintPath` with a painter that only records which whole rows and columns it is given.
 */
import { expect, test } from "vitest";
import { paintPath } from "./paint-path";

test("a line moves to the right of its way, but not by less than half a texel", () => {
  const paintedBy = (offset: number): { rows: number[]; columns: number[] } => {
    const [rows, columns] = [new Set<number>(), new Set<number>()];
    const painter = {
      texels: 16,
      area: { x0: 1, z0: 1, x1: 3, z1: 3 },
      put(x: number, z: number) {
        columns.add(Math.floor(x));
        rows.add(Math.floor(z));
      },
      get: () => 0,
    };
    const way = [
      [0.5, 2.03],
      [3.5, 2.03],
      // This leg misses the area.
      [3.5, 40],
    ] as const;
    paintPath(painter, way, 0xff0000, offset);
    return { rows: [...rows], columns: [...columns] };
  };
  // At 16 texels per unit, 0.5 to 3.5 covers columns 8 to 55 and the end point adds 56. Row 2.03 *
  // 16 is 32.48; an offset of 0.125 adds two rows, while 0.03 is 0.48 texels and counts as none.
  const columns = Array.from({ length: 49 }, (_, column) => 8 + column);
  expect(paintedBy(0)).toEqual({ rows: [32], columns });
  expect(paintedBy(0.03).rows).toEqual([32]);
  expect(paintedBy(0.125).rows).toEqual([34]);
  expect(paintedBy(-0.125).rows).toEqual([30]);
});
