/*
 * Checks the arithmetic that places, resizes and hit-tests the call window, on two displays side
 * by side and without opening a window.
 */
import type { Display, Rectangle, Screen } from "electron";
import { expect, test } from "vitest";
import { anchoredBounds, openingBounds, takesClickAt } from "./call-window-place";

const laptop = { x: 0, y: 25, width: 1440, height: 875 };
const second = { x: 1440, y: 0, width: 1920, height: 1080 };
const screen: Pick<Screen, "getDisplayMatching"> = {
  // The left edge alone decides the display, so a rectangle at 1000, 2000 matches the laptop
  // although it lies below it.
  getDisplayMatching: ({ x }) => ({ workArea: x < 1440 ? laptop : second }) as Display,
};

type Sides = readonly [x: number, y: number, width: number, height: number];
const rectangle = ([x, y, width, height]: Sides): Rectangle => ({ x, y, width, height });
const size = { width: 360, height: 300 };

// The corner is 1440 + 1920 - 360 - 16 = 2984 across and 0 + 16 down. Half off the laptop, the
// window moves to 0 across and 25 + 875 - 300 = 600 down.
test.each<[string, saved: Sides | undefined, expected: Sides]>([
  ["first opens in the corner of the parent's display", undefined, [2984, 16, 360, 300]],
  ["comes back where it was left", [100, 100, 360, 300], [100, 100, 360, 300]],
  ["comes back in full from half off its display", [-200, 800, 360, 300], [0, 600, 360, 300]],
  ["opens in the corner again when its display is gone", [1000, 2000, 360, 300], [2984, 16, 360, 300]],
])("the window %s", (_case, saved, expected) => {
  const parent = rectangle([1600, 100, 1180, 800]);
  expect(openingBounds(saved && rectangle(saved), size, parent, screen)).toEqual(rectangle(expected));
});

// At the bottom right the edges at 1400 and 800 stay, which gives 1200 and 650. In the third case
// the centres coincide at 720 and 462.5, and a tie keeps the top left.
test.each<[string, reference: Sides, size: readonly [number, number], expected: Sides]>([
  ["from the top left", [10, 40, 100, 100], [200, 150], [10, 40, 200, 150]],
  ["from the bottom right", [1300, 700, 100, 100], [200, 150], [1200, 650, 200, 150]],
  ["from the middle as from the top left", [620, 362, 200, 201], [300, 250], [620, 362, 300, 250]],
  ["no further than its display", [1300, 40, 140, 100], [2000, 150], [0, 40, 1440, 150]],
])("the window grows %s", (_case, reference, [width, height], expected) => {
  expect(anchoredBounds(rectangle(reference), { width, height }, laptop)).toEqual(rectangle(expected));
});

test("clicks land on the area, whose measures grow with the page, unless the pointer isn't in the window", () => {
  const content = rectangle([1000, 500, 360, 300]);
  const area = rectangle([8, 8, 100, 40]);
  const takenAt = (xs: readonly number[], zoom = 1, clickArea: Rectangle | null = area) =>
    xs.filter((x) => takesClickAt({ x, y: 520 }, content, clickArea, zoom));
  // The area takes 1008 up to but not including 1108. 999 and 1360 lie outside the window, which
  // also counts as taken.
  expect(takenAt([999, 1000, 1007, 1008, 1107, 1108, 1359, 1360])).toEqual([999, 1008, 1107, 1360]);
  // Zoomed, the area starts at 1000 + 8 × 1.25 = 1010 and ends before 1135.
  expect(takenAt([1009, 1010, 1134, 1135], 1.25)).toEqual([1010, 1134]);
  expect(takenAt([1000], 1, null)).toEqual([1000]);
});
