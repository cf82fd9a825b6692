/*
 * Draws the train, its lights, the smoke and the birds as small pictures, one pen for each call.
 * Rows count upwards, with the train's wheels in row 0. The train and its lights use pens of the
 * same shape, so that the lit windows fall on the cars when both are drawn at one place.
 */
import type { Colour } from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";

const TRAIN = {
  body: 0x6e3040,
  roof: 0xd08462,
  dark: 0x2a2036,
  window: 0xffc96e,
  lamp: 0xfff2b0,
};

/** What of it shines by itself. */
export function paintTrainLights(): PixelPen {
  const pen = trainPen();
  // The same three columns as the cars in paintTrain; if one list changes, so must the other.
  for (const car of [0, 8, 16]) {
    pen.dot(car + 2, 2, TRAIN.window);
    pen.dot(car + 4, 2, TRAIN.window);
  }
  pen.line(29, 4, 30, 4, TRAIN.window);
  pen.dot(41, 3, TRAIN.lamp);
  return pen;
}

/** Far away on its rails, with the drive rod ahead or back. */
export function paintTrain(frame: number): PixelPen {
  const pen = trainPen();
  const { body, roof, dark } = TRAIN;
  const block = (fromX: number, toX: number, fromY: number, toY: number, colour: Colour) => {
    for (let y = fromY; y <= toY; y++) pen.line(fromX, y, toX, y, colour);
  };
  // A car is 7 wide and its coupling takes the eighth column, where the next car joins on.
  for (const car of [0, 8, 16]) {
    block(car, car + 6, 1, 3, body);
    block(car, car + 6, 4, 4, roof);
    pen.dot(car + 7, 1, dark);
  }
  block(24, 27, 1, 3, dark);
  block(28, 31, 1, 5, body);
  block(27, 32, 6, 6, roof);
  block(32, 40, 1, 2, body);
  block(33, 39, 3, 3, roof);
  pen.dot(38, 4, dark);
  block(37, 39, 5, 5, dark);
  pen.dot(41, 1, dark);
  pen.dot(42, 0, dark);
  for (const wheel of [1, 5, 9, 13, 17, 21, 25, 29, 33, 36, 39]) pen.dot(wheel, 0, dark);
  // Comes after the body, which also covers row 1 here and would otherwise hide it.
  pen.dot(frame === 0 ? 33 : 36, 1, dark);
  return pen;
}

function trainPen(): PixelPen {
  return makePen(46, 10, 1, 1);
}

/** By frame, how a puff of smoke grows and fades. */
const SMOKE: readonly Readonly<{ colour: Colour; radius: number }>[] = [
  { colour: 0xf2e6ee, radius: 1.5 },
  { colour: 0xd4c6e0, radius: 2.1 },
  { colour: 0xb4a8cc, radius: 2.7 },
];
/**
 * Also sets how long a puff lives, as it is dropped once its age runs past the last frame.
 */
export const SMOKE_FRAMES = SMOKE.length;

export function paintSmoke(frame: number): PixelPen {
  const pen = makePen(7, 6, 3, 2);
  const { colour, radius } = SMOKE[frame] as (typeof SMOKE)[number];
  const isLast = frame === SMOKE_FRAMES - 1;
  // The last frame leaves out every other pixel like a chessboard, so the puff looks half gone
  // without needing transparency.
  pen.ellipse(0.5, 0.5, radius, 0.8 * radius, (x, y) => (isLast && (x + y) % 2 === 0 ? undefined : colour));
  return pen;
}

/** With its wings up in the first frame. */
export function paintBird(frame: number): PixelPen {
  const pen = makePen(3, 2, 1, 0);
  const tips = frame === 0 ? 1 : 0;
  pen.dot(-1, tips, TRAIN.dark);
  pen.dot(0, 0, TRAIN.dark);
  pen.dot(1, tips, TRAIN.dark);
  return pen;
}
