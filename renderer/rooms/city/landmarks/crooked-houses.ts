/*
 * Builds a row of small houses along the crooked block, each with a footing of its own on the
 * sloping ground. The row's width comes from the block's, shared out evenly in design units.
 * Fronts and western walls get pictures as tall as the wall in height units, with windows placed
 * from the roof down.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";
import { CROOKED_BLOCK } from "./crooked-ground";

/** Along the block's northern side, with their fronts to the road. The street at their eastern end leans towards them. */
export const HOUSE_ROW = new DesignPlacement(
  { x: 0, z: 0 },
  { x: CROOKED_BLOCK.x0 - 1 / 64, z: CROOKED_BLOCK.z0 },
  1 / 8,
);

const HOUSE_HEIGHTS = [10, 13, 9, 14, 11] as const;
const HOUSE_COLOURS = [0xf0d8b0, 0xf2ece0, 0xe8b8a0, 0xc8d8dc, 0xf0e0a8] as const;

/** Draw them in their placement. */
export function addCrookedHouses(kit: FigureKit, plan: CityPlan): void {
  const { x0: west, x1: east } = CROOKED_BLOCK;
  const width = ((east - west) / HOUSE_ROW.scale - 0.25) / HOUSE_HEIGHTS.length;
  for (const [house, height] of HOUSE_HEIGHTS.entries()) {
    // Each lot is 0.725 units wide, since the block spans 3.875. The first house runs from 0.125
    // to 0.725 and the second from 0.85 to 1.45, so 0.125 stays free between them.
    const [x0, x1] = [0.125 + house * width, (house + 1) * width];
    const { base, floor } = kit.footing(plan, x0, -1, x1, 0);
    const colour = HOUSE_COLOURS[house % HOUSE_COLOURS.length] ?? 0xf2ece0;
    // Counts from the base, so a house on a steeper spot gets more rows below and not a stretched
    // picture.
    const rows = floor + height - base;
    kit.box(x0, -1, base, x1, 0, floor + height, {
      south: { picture: housePicture(Math.round(8 * (x1 - x0)), rows, colour, 11 * house) },
      west: { picture: housePicture(8, rows, shadeColour(colour, -0.06), 5 * house) },
      top: solidSurface(0xb8b0a4),
      rest: solidSurface(colour),
    });
  }
}

const GLASS = 0x4e6076;
const STOREY = 5;

/** Windows count down from the roof, since the hill hides more or less of a wall's foot. */
function housePicture(width: number, height: number, colour: number, seed: number): PictureCanvas {
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, colour)
    .fill(0, height - 1, width, height, 0xfbf6e8)
    .fill(0, height - 2, width, height - 1, shadeColour(colour, -0.2));
  // At a height of 13, windows fill rows 8 and 9 with a ledge at row 6, then rows 3 and 4 with a
  // ledge at row 1. Stopping at 3 keeps the lowest ledge inside the picture.
  for (let top = height - 3, storey = 0; top > 3; top -= STOREY, storey++) {
    for (let column = 1; column < width - 1; column += 2) {
      // The seed differs from house to house and the remainder keeps the offset below 100.
      const window = PaintKind.Window + ((seed + 7 * storey + column) % 100);
      picture.fill(column, top - 2, column + 1, top, GLASS, window);
    }
    picture.fill(0, top - 4, width, top - 3, shadeColour(colour, -0.08));
  }
  return picture;
}
