/*
 * Paints the four kinds of flat pictures a house is clad in: front with gable, side wall, roof
 * tile and bay. Each function starts a fresh canvas and lays fills over one another, so a later
 * call covers an earlier one and their order matters. Columns run from the left and rows upwards
 * from the foot, with the end column and end row of a fill left out. Glass carries a number on top
 * of PaintKind.Window, which has to be kept in mind when a window is added.
 */
import { shadeColour } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

export type HouseStyle = Readonly<{
  body: number;
  roof: number;
  accent: number;
  shingle: number;
  door: number;
}>;

/** How high walls stand over the floor, roofs over the walls, and porches over the floor. In a picture's rows. */
export const BODY_HEIGHT = 20;
export const GABLE_HEIGHT = 9;
export const PORCH_LEVEL = 4;
export const BAY_HEIGHT = 15;
export const TRIM_COLOUR = 0xfbf6e8;

const GLASS_COLOUR = 0x4a5c74;
const LAMP_COLOUR = 0xffd890;
/**
 * The gable window fills columns 3 and 4, so it sits in the middle only while this is 8.
 */
const HOUSE_WIDTH = 8;

/** A front with its gable. House numbers decide which way the band under the roof begins. */
export function frontPicture({ body, accent, shingle, door }: HouseStyle, house: number): PictureCanvas {
  // The body colour goes down first over the wall alone. The rows from BODY_HEIGHT up stay
  // unpainted until paintGable fills its triangle, so the corners beside the gable keep the empty
  // canvas.
  const picture = new PictureCanvas(HOUSE_WIDTH, BODY_HEIGHT + GABLE_HEIGHT)
    .fill(0, 0, HOUSE_WIDTH, BODY_HEIGHT, body)
    .fill(7, PORCH_LEVEL, 8, 18, shadeColour(body, -0.14))
    .fill(0, 0, HOUSE_WIDTH, 3, shadeColour(body, -0.22))
    .put(2, 1, GLASS_COLOUR, PaintKind.Window + 1)
    .fill(0, 3, HOUSE_WIDTH, PORCH_LEVEL, accent)
    .fill(5, PORCH_LEVEL, 7, 8, door)
    .fill(5, 8, 7, 9, GLASS_COLOUR, PaintKind.Window + 2)
    .fill(5, 9, 7, 10, TRIM_COLOUR)
    .put(4, 6, LAMP_COLOUR, PaintKind.Lamp)
    .fill(5, 12, 7, 15, GLASS_COLOUR, PaintKind.Window + 3)
    .fill(5, 15, 7, 16, accent)
    .fill(0, 19, HOUSE_WIDTH, BODY_HEIGHT, TRIM_COLOUR);
  for (let column = 0; column < HOUSE_WIDTH; column++) {
    // With an even house number the even columns are light, with an odd one the odd columns, so
    // neighbours with consecutive numbers start differently.
    picture.put(column, 18, column % 2 === house % 2 ? shadeColour(accent, 0.5) : accent);
  }
  paintGable(picture, shingle);
  // The window has to follow the gable, which would otherwise paint shingles over it.
  return picture.fill(3, 22, 5, 24, GLASS_COLOUR, PaintKind.Window + 4);
}

/** Fish-scale shingles between white boards. */
function paintGable(picture: PictureCanvas, shingle: number): void {
  const middle = HOUSE_WIDTH / 2;
  for (let row = 0; row < GABLE_HEIGHT; row++) {
    // Taken at the middle of the row: 3.78 columns at row 0, exactly 2 at row 4 and 0.22 at row 8.
    const halfWidth = middle * (1 - (row + 0.5) / GABLE_HEIGHT);
    for (let column = 0; column < HOUSE_WIDTH; column++) {
      const away = Math.abs(column + 0.5 - middle);
      if (away > halfWidth + 0.5) continue;
      // Only odd rows have shaded scales, and the shift swaps columns between them: even ones in
      // row 1, odd ones in row 3.
      const isShaded = row % 2 === 1 && (column + Math.floor(row / 2)) % 2 === 0;
      const scale = isShaded ? shadeColour(shingle, -0.2) : shingle;
      // The outermost column on each side becomes the board. In row 4, column 1 is 2.5 from the
      // middle and turns white, while column 2 at 1.5 is still shingle.
      picture.put(column, BODY_HEIGHT + row, away > halfWidth - 0.5 ? TRIM_COLOUR : scale);
    }
  }
}

/** Two rows of shingles, which repeat up the roof. */
export function roofPicture({ roof }: HouseStyle): PictureCanvas {
  // Each row gets one odd pixel, in column 1 below and column 3 above, so the joints stay two
  // columns apart when the tile repeats.
  const [light, dark] = [shadeColour(roof, 0.12), shadeColour(roof, -0.14)];
  return new PictureCanvas(4, 2)
    .fill(0, 0, 4, 1, roof)
    .put(1, 0, dark)
    .fill(0, 1, 4, 2, light)
    .put(3, 1, roof);
}

/** The wall towards the neighbour below, whose windows only the last house shows in full. */
export function sidePicture({ body, accent }: HouseStyle): PictureCanvas {
  const width = 11;
  const wall = shadeColour(body, -0.06);
  const picture = new PictureCanvas(width, BODY_HEIGHT)
    .fill(0, 0, width, BODY_HEIGHT, wall)
    .fill(0, 0, width, 3, shadeColour(body, -0.22))
    .fill(0, 3, width, PORCH_LEVEL, accent)
    .fill(0, 18, width, 19, accent)
    .fill(0, 19, width, BODY_HEIGHT, TRIM_COLOUR);
  for (const [column, window] of [2, 5, 8].entries()) {
    for (const [storey, foot] of [6, 12].entries()) {
      // Numbers run from 5 to 10, after the front's 1 to 4: the upper window of the middle column
      // gets 5 + 2 + 1 = 8.
      picture
        .fill(window, foot, window + 1, foot + 3, GLASS_COLOUR, PaintKind.Window + 5 + 2 * column + storey)
        .put(window, foot + 3, TRIM_COLOUR);
    }
  }
  return picture;
}

/** Two storeys of tall panes between white posts. */
export function bayPicture({ body, accent }: HouseStyle, height: number): PictureCanvas {
  // Column 1 gets no glass and so remains as the post between the panes.
  const width = 3;
  const picture = new PictureCanvas(width, height).fill(0, 0, width, height, TRIM_COLOUR);
  for (const [storey, foot] of [2, 8].entries()) {
    picture.fill(0, foot - 1, width, foot, accent);
    for (const column of [0, 2]) {
      picture.fill(
        column,
        foot,
        column + 1,
        foot + 4,
        GLASS_COLOUR,
        PaintKind.Window + 11 + 2 * storey + column,
      );
    }
  }
  // The upper panes end below row 12, so a height under 14 would let this accent line cut into
  // them.
  return picture.fill(0, 0, width, 1, body).fill(0, height - 2, width, height - 1, accent);
}
