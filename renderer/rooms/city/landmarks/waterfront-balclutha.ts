/*
 * Draws the ship as a grid of letters, one for each pixel, and returns its rows with a legend that
 * gives each letter its colour. Row 0 is the top. Parts are marked from the hull to the rigging
 * and a later mark replaces an earlier one, so the order decides what lies in front.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

const [WIDTH, HEIGHT] = [20, 14];
/** Column, the row of its top, and how far each yard reaches to both sides, the lowest first. */
const MASTS = [
  [4, 3, [2, 1]],
  [9, 0, [3, 2, 1]],
  [14, 1, [3, 2, 1]],
] as const;
/**
 * Column and row of each rigging pixel, first those running down to the right of the last mast,
 * then those to the left of the first.
 */
const STAYS = [
  [15, 2],
  [16, 3],
  [17, 4],
  [18, 5],
  [19, 6],
  [3, 5],
  [2, 7],
  [1, 9],
] as const;

/** The square-rigged ship at the wharf, with her sails set. */
export function balcluthaPicture(): PixelSprite {
  const grid = Array.from({ length: HEIGHT }, () => Array<string>(WIDTH).fill("."));
  // Marks outside the grid are dropped, so shapes may reach over its edge.
  const mark = (column: number, row: number, key: string): void => {
    const line = grid[row];
    if (line && column >= 0 && column < WIDTH) line[column] = key;
  };

  for (let column = 1; column <= 17; column++) {
    // The last two columns sit one row higher, which lifts that end of the hull.
    const rise = column >= 16 ? 1 : 0;
    mark(column, 10 - rise, "W");
    mark(column, 11 - rise, "H");
    mark(column, 12 - rise, "H");
    if (column >= 3 && column <= 15) mark(column, 13, "H");
  }
  mark(18, 8, "m");
  mark(19, 7, "m");
  for (const [mast, top, yards] of MASTS) {
    for (let row = 9; row >= top; row--) mark(mast, row, "m");
    for (const [yard, half] of yards.entries()) {
      // Yards hang three rows apart, at 8, 5 and 2. Each sail fills the row above its yard and is
      // one pixel shorter at both ends: a yard reaching 3 carries a sail reaching 2.
      const row = 8 - 3 * yard;
      for (let aside = -half; aside <= half; aside++) mark(mast + aside, row, "y");
      for (let aside = 1 - half; aside < half; aside++) mark(mast + aside, row - 1, "c");
    }
  }
  mark(10, 0, "r");
  // Coming last, the stays cover two yard ends, at column 15 in row 2 and column 3 in row 5.
  for (const [column, row] of STAYS) mark(column, row, "g");
  return {
    rows: grid.map((line) => line.join("")),
    legend: {
      W: 0xf2eee2,
      H: 0x2c2a30,
      m: 0x7a5a3c,
      y: 0x5c4430,
      c: 0xf6f0de,
      r: 0xd8402e,
      g: 0x6c6a70,
    },
  };
}
