/*
 * Draws the small texel pictures that cover the park's buildings. Row 0 is the bottom, and a
 * fill's end column and row are left out. Later fills and puts cover earlier ones, so details and
 * edge rows come after the pattern.
 */
import { shadeColour } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

export const GLASS_FRAME = 0xf2f4ec;
const PANES = [0xb4dcdc, 0xa2ccd2, 0xc6e6e2] as const;

/** White bars round panes that glow at night. Sizes in texels. */
export function glassPanes(width: number, height: number): PictureCanvas {
  // Callers pass fractions, so sizes round up, and at least one texel remains.
  const [columns, rows] = [Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height))];
  const panes = new PictureCanvas(columns, rows).fill(0, 0, columns, rows, GLASS_FRAME);
  for (let y = 0; y < rows; y++) {
    for (let x = 0; x < columns; x++) {
      if (x % 3 === 0 || y % 4 === 0) continue;
      // One number for each pane, so all its texels share colour and window kind. At x 4 and y 1
      // it is 5, which gives the third colour and Window + 5.
      const pane = Math.floor(x / 3) * 5 + Math.floor(y / 4) * 3;
      panes.put(x, y, PANES[pane % PANES.length] ?? GLASS_FRAME, PaintKind.Window + (pane % 40));
    }
  }
  return panes;
}

export const COPPER = 0xa8704a;

/** Dimpled copper, with the lookout's windows under the top. */
export function towerSkin(): PictureCanvas {
  const skin = new PictureCanvas(6, 32);
  for (let y = 0; y < 32; y++) {
    for (let x = 0; x < 6; x++) {
      // Dark dimples win where both patterns meet, as at 0, 0.
      skin.put(x, y, shadeColour(COPPER, (x * 2 + y * 3) % 5 === 0 ? -0.1 : (x + y) % 3 === 0 ? 0.05 : 0));
    }
  }
  return skin
    .fill(0, 27, 6, 30, 0x8ab4c4, PaintKind.Window + 12)
    .fill(0, 30, 6, 32, shadeColour(COPPER, 0.2));
}

/** A glass front behind white columns. */
export function academyWall(height: number): PictureCanvas {
  const wall = new PictureCanvas(8, height);
  for (let x = 0; x < 8; x++) {
    // Columns stand at 0 and 4, with three texels of glass after each.
    const isColumn = x % 4 === 0;
    const pane = x < 4 ? 0x8ab8c8 : 0x9cc8d4;
    wall.fill(
      x,
      0,
      x + 1,
      height,
      isColumn ? 0xf2f0e8 : pane,
      isColumn ? undefined : PaintKind.Window + 20 + x,
    );
  }
  return wall.fill(0, 0, 8, 1, 0xb8b4a8).fill(0, height - 1, 8, height, 0xf2f0e8);
}

/** Meadows with round skylights. */
export function roofHills(): PictureCanvas {
  const meadow = new PictureCanvas(5, 5);
  for (let y = 0; y < 5; y++) {
    for (let x = 0; x < 5; x++) meadow.put(x, y, (x + 2 * y) % 3 === 0 ? 0x86b45a : 0x76a64e);
  }
  // Must follow the loop, which would paint the skylight green.
  return meadow.put(2, 2, 0xdceef0, PaintKind.Window + 40);
}

/** Courses of shingles. */
export function millTower(colour: number): PictureCanvas {
  const shingles = new PictureCanvas(4, 4);
  for (let y = 0; y < 4; y++) {
    for (let x = 0; x < 4; x++) {
      // A course is two rows high and its joints shift by two: they fall at x 0 in the lower
      // course and at x 2 in the upper.
      const isJoint = (x + 2 * Math.floor(y / 2)) % 4 === 0;
      shingles.put(x, y, shadeColour(colour, (y % 2 === 0 ? -0.14 : 0.06) - (isJoint ? 0.08 : 0)));
    }
  }
  return shingles;
}
