/*
 * Draws a monument column and a flagpole with a waving flag out of boxes, beams and textured quads
 * in a figure kit. Both first ask the kit for a footing on the plan's ground, then stack their
 * parts upwards from its floor, each part starting at the height where the one below ends.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

const GREY = 0xd8d4cc;

/** Victory with her trident, on a tall column. Draw it in its placement. */
export function buildSquareColumn(kit: FigureKit, plan: CityPlan): void {
  const { base, floor } = kit.footing(plan, 87.5, 74, 88.5, 75);
  const [x, z] = [88, 74.5];
  const addBlock = (reach: number, foot: number, top: number, colour: number): void => {
    kit.box(x - reach, z - reach, foot, x + reach, z + reach, top, solidSurface(colour));
  };
  const bronze = 0x4a5a4e;
  // Starts at the footing's base, not its floor, so that the plinth fills what lies between the
  // two on sloping ground.
  addBlock(0.5, base, floor + 1, shadeColour(GREY, -0.08));
  addBlock(0.25, floor + 1, floor + 6, GREY);
  addBlock(0.1875, floor + 6, floor + 7, shadeColour(GREY, 0.2));
  addBlock(0.0625, floor + 7, floor + 33, 0xece8de);
  addBlock(0.125, floor + 33, floor + 35, 0xd8c89a);
  addBlock(0.0625, floor + 35, floor + 40, bronze);
  kit
    .beam([87.85, floor + 37, z], [88.18, floor + 39, z], 1, solidSurface(bronze))
    .beam([88.06, floor + 40, z], [88.06, floor + 44, z], 1, solidSurface(bronze));
}

/** From the lowest stripe up. */
const STRIPES = [0x7a3a9a, 0x3a64c8, 0x3a9a4a, 0xf2d43a, 0xf28c28, 0xe4403a] as const;
/**
 * Eight picture columns go to one design unit, so ten columns make a flag 1.25 units long.
 */
const FLAG_COLUMNS = 10;
const FLAG_LENGTH = FLAG_COLUMNS / 8;
const FOLDS = 4;

/** The flag of six stripes, in a wind from the ocean. */
export function buildFlagpole(
  kit: FigureKit,
  plan: CityPlan,
  x: number,
  z: number,
  poleHeight: number,
): void {
  const { floor } = kit.footing(plan, x - 0.1, z - 0.1, x + 0.1, z + 0.1);
  const addPart = (reach: number, foot: number, top: number, colour: number): void => {
    kit.box(x - reach, z - reach, foot, x + reach, z + reach, top, solidSurface(colour), false);
  };
  const top = floor + poleHeight;
  addPart(0.125, floor - 1, floor + 1, GREY);
  addPart(0.0625, floor + 1, top, 0xe6e6e0);
  addPart(0.0625, top, top + 1, 0xe8b440);

  const picture = new PictureCanvas(FLAG_COLUMNS, STRIPES.length);
  for (const [row, colour] of STRIPES.entries()) {
    picture.fill(0, row, FLAG_COLUMNS, row + 1, colour, PaintKind.Lamp);
  }
  // One height unit for each stripe, so the flag hangs from the pole's top down over six units.
  const foot = top - STRIPES.length;
  // The cloth is four flat strips along one and a half half-waves of a sine. Its sideways offset
  // runs 0, 0.074, 0.057, -0.031, -0.08 from pole to free end. Neighbouring strips compute their
  // common edge from the same share, so no gap opens between them.
  for (let fold = 0; fold < FOLDS; fold++) {
    const [from, to] = [fold / FOLDS, (fold + 1) / FOLDS];
    const [near, far] = [from, to].map((share) => ({
      x: x + 0.06 + share * FLAG_LENGTH,
      z: z + 0.08 * Math.sin(1.5 * Math.PI * share),
    })) as [{ x: number; z: number }, { x: number; z: number }];
    // Each strip shows its own part of the one picture: the second spans columns 2.5 to 5. Row 0
    // lies at the foot, which is why the stripes are listed from below.
    kit.quad(
      [near.x, foot, near.z],
      [far.x, foot, far.z],
      [far.x, top, far.z],
      [near.x, top, near.z],
      { picture },
      [from * FLAG_COLUMNS, to * FLAG_COLUMNS, to * FLAG_COLUMNS, from * FLAG_COLUMNS],
      [0, 0, STRIPES.length, STRIPES.length],
    );
  }
}
