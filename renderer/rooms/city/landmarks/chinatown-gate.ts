import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

const CREAM = 0xe6dfcf;
const TILE_GREEN = 0x3f9a74;
const GOLD = 0xe8b440;

const [NORTH, SOUTH] = [71.75, 71.875];

/** Three archways across the street, under green tiles with dragons on them. Draw it in its placement. */
export function buildChinatownGate(kit: FigureKit, plan: CityPlan): void {
  const { base, floor } = kit.footing(plan, 87.75, NORTH, 89.25, SOUTH);
  // On a slope all of the gate stands higher, so that the street leaves its archways open.
  const raised = floor - base - 1;
  const [sides, centre] = [floor + 7, floor + 10];
  const sideArch = archPicture(sides - base, 1, 3, 5 + raised);
  for (const x of [87.75, 88.75]) addArch(kit, x, base, sides, sideArch, [x, x + 0.375, x + 0.5]);
  const centreArch = addPlaque(archPicture(centre - base, 0, 4, 7 + raised), 8 + raised);
  addArch(kit, 88.25, base, centre, centreArch, []);

  const tiles = { picture: tilePicture() };
  kit
    .hip(87.625, 71.625, sides, 88.375, 72, sides + 2, 0.125, tiles)
    .hip(88.625, 71.625, sides, 89.375, 72, sides + 2, 0.125, tiles)
    .hip(88.125, 71.625, centre, 88.875, 72, centre + 3, 0.1875, tiles);
  const addDragon = (x: number, foot: number, top: number): void => {
    kit.box(x, NORTH, foot, x + 0.125, SOUTH, top, solidSurface(GOLD), false);
  };
  for (const x of [88.25, 88.625]) addDragon(x, centre + 2, centre + 4);
  for (const x of [87.75, 89.125]) addDragon(x, sides + 2, sides + 3);
}

/** Two faces that one can look through, and the piers between them that show in the opening. */
function addArch(
  kit: FigureKit,
  x: number,
  base: number,
  top: number,
  picture: PictureCanvas,
  piers: readonly number[],
): void {
  for (const z of [NORTH, SOUTH]) kit.south(z, x, x + 0.5, base, top, { picture });
  for (const pier of piers) kit.west(pier, NORTH, SOUTH, base, top, solidSurface(CREAM));
}

/** Open from column `from` up to `to`, and up to the row `lintel`. */
function archPicture(height: number, from: number, to: number, lintel: number): PictureCanvas {
  const [width, red] = [4, 0xb8342c];
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, CREAM)
    .fill(from, 0, to, lintel, 0, PaintKind.Hole)
    .fill(0, lintel, width, lintel + 1, red)
    .fill(0, height - 1, width, height, red);
  for (let column = 0; column < width; column += 2) picture.put(column, height - 1, GOLD);
  return picture;
}

const addPlaque = (picture: PictureCanvas, foot: number): PictureCanvas =>
  picture.fill(1, foot, 3, picture.height - 1, 0x2a4a8a).put(1, foot + 1, GOLD);

const tilePicture = (): PictureCanvas =>
  new PictureCanvas(2, 2)
    .fill(0, 0, 2, 2, TILE_GREEN)
    .put(0, 0, 0x2a6e52)
    .put(1, 1, shadeColour(TILE_GREEN, 0.2));
