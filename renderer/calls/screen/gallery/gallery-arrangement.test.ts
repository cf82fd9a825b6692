/*
 * Checks the grid that galleryArrangement chooses and the measures that screenTileGeometry gives a
 * shared screen. A table fixes columns and rows for single cases, a sweep over areas and counts
 * checks the limits, and the last test covers a screen alone and in the grid. Nothing is rendered.
 */
import { expect, test } from "vitest";
import { galleryArrangement, SMALLEST_TILE, TILE_FOOT, TILE_GAP } from "./gallery-arrangement";
import { screenTileGeometry } from "./screen-tile-geometry";

// On 572 × 900, one column gives 256 pixels and two give 262. That is less than 4% more, so the
// full column stays.
test.for<[count: number, width: number, height: number, grid: string]>([
  [1, 1200, 700, "1 × 1"],
  [3, 1200, 400, "3 × 1"],
  [3, 400, 1200, "1 × 3"],
  // Two by two would be larger by a hair, and leave a place empty.
  [3, 572, 900, "1 × 3"],
  [3, 700, 700, "2 × 2"],
  [6, 1000, 700, "3 × 2"],
  // Too many for the height.
  [36, 386, 560, "3 × 12"],
  [20, 432, 500, "4 × 5"],
  [0, 1000, 700, "1 × 1"],
  [5, 0, 0, "3 × 2"],
])("%i tiles on %i × %i pixels stand in %s", ([count, width, height, grid]) => {
  const { columns, rows } = galleryArrangement(count, { width, height });
  expect(`${columns} × ${rows}`).toBe(grid);
});

test("tiles never need more than the width, and more than the height only once they are as small as can be", () => {
  for (const width of [130, 372, 800, 2152]) {
    for (const height of [200, 500, 1000]) {
      for (let count = 1; count <= 60; count++) {
        const { columns, rows, diameter } = galleryArrangement(count, { width, height });
        const what = `${count} on ${width} × ${height}`;
        expect(columns * rows, what).toBeGreaterThanOrEqual(count);
        expect(diameter % 2, what).toBe(0);
        expect(columns * (diameter + TILE_GAP), what).toBeLessThanOrEqual(width);
        // At the smallest size the rows may run past the height, since the gallery scrolls down.
        if (diameter > SMALLEST_TILE)
          expect(rows * (diameter + TILE_FOOT + TILE_GAP) - TILE_GAP, what).toBeLessThanOrEqual(height);
      }
    }
  }
});

test("a shared screen that is shown alone keeps its shape, and a small one leaves room for the face", () => {
  const room = { width: 800, height: 400 };
  expect(screenTileGeometry(200, room, true, 2).box).toEqual({ width: 800, height: 400 });
  expect(screenTileGeometry(200, room, true, 4).box).toEqual({ width: 800, height: 200 });
  expect(screenTileGeometry(200, room, true, 0.5).box).toEqual({ width: 200, height: 400 });

  // The face is 52 and the corner 18, so reach is 21 and clearance 31. The box is 300 - 42 = 258
  // wide, and the foot 196.
  const { box, reach, clearance, footWidth } = screenTileGeometry(400, { width: 300, height: 300 }, false, 2);
  expect(box.width + 2 * reach).toBe(300);
  expect(footWidth).toBe(box.width - 2 * clearance);
});
