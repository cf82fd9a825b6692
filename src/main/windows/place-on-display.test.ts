/*
 * Runs placeOnDisplay over a table of frames, each written as x, y, width, height. The fake screen
 * answers with the row's work area whatever frame it is given, so only the overlap and the fitting
 * are tested, not which display matches.
 */
import { expect, test } from "vitest";
import { placeOnDisplay } from "./place-on-display";

const laptop = { x: 0, y: 25, width: 1440, height: 875 };
/**
 * Spans y from -200 to 880, so a frame at -500 that is 600 high still overlaps it.
 */
const second = { x: 1440, y: -200, width: 1920, height: 1080 };

// At the right edge, 1440 - 800 = 640 is the largest x that fits. A frame at 1440 only touches the
// laptop's edge, which is no overlap.
test.each([
  ["stays where it lies wholly on its display", laptop, [200, 100, 800, 600], [200, 100, 800, 600]],
  ["shrinks to a display that became smaller", laptop, [100, 50, 2000, 1400], [0, 25, 1440, 875]],
  ["moves in from the right edge", laptop, [1200, 100, 800, 600], [640, 100, 800, 600]],
  [
    "moves in from above a display with negative places",
    second,
    [1500, -500, 800, 600],
    [1500, -200, 800, 600],
  ],
  ["has no place on a display that is gone", laptop, [1440, 100, 800, 600], undefined],
])("a window %s", (_case, workArea, frame, expected) => {
  const rectangle = ([x = 0, y = 0, width = 0, height = 0]: readonly number[]) => ({ x, y, width, height });
  const screen = { getDisplayMatching: () => ({ workArea }) as Electron.Display };
  expect(placeOnDisplay(rectangle(frame), screen)).toEqual(expected && rectangle(expected));
});
