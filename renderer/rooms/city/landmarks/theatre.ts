/*
 * Builds the picture palace out of boxes whose faces carry small pictures painted here texel by
 * texel. Every size along a wall is a multiple of an eighth of a unit, and each picture is as many
 * texels wide as its wall has eighths. Heights count from the floor that the footing finds, so the
 * whole building rises with its ground. Change a box and its picture together.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

const { Chase, Lamp, Neon, Window } = PaintKind;
const STUCCO = 0xeedfc4;
const TRIM = 0xcfbd9c;
const RED_NEON = 0xff4a4a;
const BULB_GOLD = 0xffd27a;
const SIGN_EDGE = 0xd8c8a8;

/**
 * Shared by the wall and its picture, so the two stay equally tall.
 */
const WALL_HEIGHT = 15;
/** Over the floor. */
const SIGN_FOOT = 8;
/**
 * Six letters of four rows, five gaps between them and one row free at each end: 24 + 5 + 2 = 31.
 */
const SIGN_HEIGHT = 31;

/** A picture palace, whose upright sign spells its name at night. Draw it in its placement. */
export function buildTheatre(kit: FigureKit, plan: CityPlan): void {
  // The west front is 1.125 units long, which gives the 9 texels of the facade.
  const [x0, z0, x1, z1] = [76.125, 89.75, 77.5, 90.875] as const;
  const { base, floor } = kit.footing(plan, x0, z0, x1, z1);
  const [stucco, trim, marquee] = [solidSurface(STUCCO), solidSurface(TRIM), solidSurface(0x3a3a4a)];
  const eaves = floor + WALL_HEIGHT;
  // The marquee ends 7 over the floor, so the sign at 8 just clears it and then runs on past the
  // eaves at 15.
  const sign = floor + SIGN_FOOT;
  kit
    .box(x0, z0, base, x1, z1, floor, trim, false)
    .box(x0, z0, floor, x1, z1, eaves, {
      west: { picture: facadePicture() },
      south: trim,
      top: solidSurface(0xb8a890),
      rest: stucco,
    })
    .gable(x0, 90, eaves, 76.5, 90.625, eaves + 3, "x", trim, stucco)
    .box(
      75.75,
      89.875,
      floor + 4,
      x0,
      90.75,
      floor + 7,
      { west: { picture: marqueePicture(7) }, south: { picture: marqueePicture(3) }, rest: marquee },
      false,
    )
    .box(75.5, 90.25, sign, x0, 90.375, sign + SIGN_HEIGHT, {
      south: { picture: signPicture() },
      west: solidSurface(BULB_GOLD, Lamp),
      rest: solidSurface(SIGN_EDGE),
    })
    .box(
      75.625,
      90.25,
      sign + SIGN_HEIGHT,
      76,
      90.375,
      sign + SIGN_HEIGHT + 2,
      solidSurface(RED_NEON, Neon),
      false,
    );
}

/**
 * Rows count from the ground up: the doors are at row 0 and the cornice is at the top.
 */
function facadePicture(): PictureCanvas {
  const width = 9;
  return new PictureCanvas(width, WALL_HEIGHT)
    .fill(0, 0, width, WALL_HEIGHT, STUCCO)
    .fill(1, 0, 8, 4, 0x6a3a3a)
    .fill(2, 0, 7, 3, 0xe8c26a, Lamp)
    .fill(2, 8, 6, 15, TRIM)
    .fill(3, 9, 5, 15, 0x4a5a7a, Window + 6)
    .fill(3, WALL_HEIGHT - 2, 5, WALL_HEIGHT, TRIM)
    .fill(1, WALL_HEIGHT - 1, 7, WALL_HEIGHT, TRIM)
    .fill(0, 4, 1, WALL_HEIGHT, TRIM)
    .fill(8, 4, 9, WALL_HEIGHT, TRIM);
}

/** A dark board for the letters between two rows of bulbs. */
function marqueePicture(width: number): PictureCanvas {
  const cream = 0xf4efe2;
  const picture = new PictureCanvas(width, 3)
    .fill(0, 0, width, 3, cream, Neon)
    .fill(1, 1, width - 1, 2, 0x2a2a3a);
  // A dot on every other column stands for lettering. The front, 7 wide, gets them at 2 and 4, and
  // the side, 3 wide, has room for none.
  for (let column = 2; column <= width - 3; column += 2) picture.put(column, 1, cream, Neon);
  for (const row of [0, 2]) {
    for (let column = 0; column < width; column++) {
      // Gold falls on odd columns in the bottom row and on even ones in the top row, so the two
      // are staggered.
      const isGold = (column % 2 === 1) === (row === 0);
      if (isGold) picture.put(column, row, BULB_GOLD, Lamp);
      else picture.put(column, row, 0xc8443a, Neon);
    }
  }
  return picture;
}

/** The top row first. */
const LETTER_GLYPHS = {
  A: ["###", "#.#", "###", "#.#"],
  C: ["###", "#..", "#..", "###"],
  O: ["###", "#.#", "#.#", "###"],
  R: ["##.", "#.#", "##.", "#.#"],
  S: [".##", "#..", "..#", "##."],
  T: ["###", ".#.", ".#.", ".#."],
} as const;
/**
 * Each letter needs a glyph above, and a longer name needs a taller sign.
 */
const NAME = ["C", "A", "S", "T", "R", "O"] as const;

/** The name from the top down, between two rows of bulbs. */
function signPicture(): PictureCanvas {
  const width = 5;
  const picture = new PictureCanvas(width, SIGN_HEIGHT).fill(0, 0, width, SIGN_HEIGHT, 0xf4ece0, Neon);
  for (let row = 0; row < SIGN_HEIGHT; row++) {
    // The bulb changes sides with each row, and the plain edge takes the other side.
    const [bulb, edge] = row % 2 === 1 ? [0, width - 1] : [width - 1, 0];
    picture.put(bulb, row, BULB_GOLD, Lamp).put(edge, row, SIGN_EDGE);
  }
  for (const [index, letter] of NAME.entries()) {
    // The first letter starts at row 29 and the last at row 4, which ends at row 1.
    const top = SIGN_HEIGHT - 2 - 5 * index;
    for (const [line, cells] of LETTER_GLYPHS[letter].entries()) {
      for (const [column, cell] of [...cells].entries()) {
        // Glyphs are listed from the top while rows count upwards, hence the minus. Columns 1 to 3
        // keep clear of the bulbs, and each letter gets a paint kind of its own from its index.
        if (cell === "#") picture.put(1 + column, top - line, RED_NEON, Chase + index);
      }
    }
  }
  return picture;
}
