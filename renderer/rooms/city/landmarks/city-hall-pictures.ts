/*
 * Paints the faces of a domed stone building: walls, portico, pediment, colonnade and dome ribs.
 * Each function returns a fresh canvas with row 0 at the foot, and works from the background up,
 * so the order of the fills decides what is seen. Stone, lead and gold are painted as Floodlit and
 * the glass as Window with a number added, which varies between the windows.
 */
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

export const STONE = 0xe4e0d6;
export const SHADE = 0xc6c0b4;
export const LIGHT_STONE = 0xf4f1ea;
export const GOLD = 0xe2b64a;

const { Floodlit, Window } = PaintKind;
const GLASS = 0x46586e;

/** A storey of arches on a rusticated foot, with an attic and a balustrade. */
export function wallPicture(width: number, height: number): PictureCanvas {
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, STONE, Floodlit)
    .fill(0, 0, width, 2, SHADE, Floodlit)
    .fill(0, 3, width, 4, SHADE, Floodlit)
    .fill(0, 5, width, 6, SHADE, Floodlit)
    .fill(0, 7, width, 8, LIGHT_STONE, Floodlit)
    .fill(0, 17, width, 18, LIGHT_STONE, Floodlit)
    .fill(0, 20, width, height, LIGHT_STONE, Floodlit);
  // Bays are three columns wide, a pier and then two columns of glass. A width of 5 has piers at
  // columns 0 and 3.
  for (let column = 0; column < width; column++) {
    // The balusters are in row 21, so the picture needs at least 22 rows to show them.
    if (column % 2 === 1) picture.put(column, 21, SHADE, Floodlit);
    const bay = column % 3;
    if (bay === 0) {
      picture.fill(column, 8, column + 1, 17, LIGHT_STONE, Floodlit);
      continue;
    }
    picture
      .fill(column, 9, column + 1, 13, GLASS, Window + ((3 * column) % 37))
      .fill(column, 14, column + 1, 16, GLASS, Window + 40 + ((5 * column) % 41));
    // Just the first glass column of a bay has a window in the foot and one in the attic. The
    // lower one covers rows 2 to 4 and so interrupts the shaded course in row 3.
    if (bay === 1) {
      picture
        .fill(column, 2, column + 1, 5, GLASS, Window + (column % 17))
        .put(column, 18, GLASS, Window + 80 + (column % 13));
    }
  }
  return picture;
}

/** Steps, doors behind columns, and what the columns carry. */
export function porticoPicture(): PictureCanvas {
  const [width, height] = [9, 20];
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, STONE, Floodlit)
    .fill(0, 0, width, 3, SHADE, Floodlit)
    .fill(0, 17, width, height, LIGHT_STONE, Floodlit)
    .fill(0, 18, width, 19, SHADE, Floodlit);
  for (let column = 0; column < width; column++) {
    const isColumn = column % 2 === 0;
    picture.fill(column, 3, column + 1, 17, isColumn ? LIGHT_STONE : 0x8a8478, Floodlit);
    // The gaps are columns 1, 3, 5 and 7, which halve to 0 to 3, so the doors get the numbers 93
    // to 96.
    if (!isColumn) picture.fill(column, 4, column + 1, 8, GLASS, Window + 93 + (column >> 1));
  }
  return picture;
}

export function pedimentPicture(): PictureCanvas {
  const [width, height] = [9, 6];
  const picture = new PictureCanvas(width, height).fill(0, 0, width, height, LIGHT_STONE, Floodlit);
  for (let row = 1; row <= 4; row++) {
    // The sloping edge narrows with each row, less a margin of 1.5 for the frame. The reach is
    // 1.875 in row 1 and 1.125 in row 2, which both give columns 3 to 5, then 0.375 in row 3 for
    // column 4 alone, and below zero in row 4, which stays blank.
    const reach = (width / 2) * (1 - (row + 0.5) / height) - 1.5;
    for (let column = 2; column <= 6; column++) {
      if (Math.abs(column + 0.5 - width / 2) >= reach) continue;
      picture.put(column, row, row === 1 ? SHADE : STONE, Floodlit);
    }
  }
  return picture;
}

/** One column and the tall windows up to the next. */
export const colonnadePicture = (height: number, column: number): PictureCanvas =>
  new PictureCanvas(3, height)
    .fill(0, 0, 3, height, 0x7c766c, Floodlit)
    .fill(0, 0, 1, height, column, Floodlit)
    .fill(1, 2, 2, height - 2, 0x5a6270, Window + 97)
    .fill(2, 2, 3, height - 2, 0x5a6270, Window + 98)
    .fill(0, 0, 3, 1, SHADE, Floodlit)
    .fill(0, height - 1, 3, height, LIGHT_STONE, Floodlit);

/** Dark lead between gilded ribs. */
export const ribPicture = (): PictureCanvas =>
  new PictureCanvas(4, 19)
    .fill(0, 0, 4, 19, 0x343c44, Floodlit)
    .fill(1, 0, 2, 19, 0x4a5660, Floodlit)
    .fill(3, 0, 4, 19, GOLD, Floodlit)
    .fill(0, 0, 4, 1, GOLD, Floodlit)
    .fill(0, 2, 4, 3, 0xb08a32, Floodlit);
