/*
 * Checks the pan and zoom arithmetic with plain numbers, without a DOM. The content is as high as
 * the viewport at scale 1 but only half as wide, so one axis centres while the other clamps.
 */
import { expect, test } from "vitest";
import { clampPanZoom, wheelZoomFactor, zoomPanZoomAt } from "./pan-zoom";

const bounds = {
  viewport: { width: 400, height: 300 },
  content: { width: 200, height: 300 },
  minScale: 1,
  maxScale: 4,
};

// At scale 4 the content measures 800 by 1200, so x may run from -400 to 0 and y from -900 to 0.
test.each([
  ["is centred where it is too small", { scale: 1, x: -70, y: 20 }, { scale: 1, x: 100, y: 0 }],
  ["never uncovers an edge", { scale: 4, x: 50, y: -5000 }, { scale: 4, x: 0, y: -900 }],
  ["keeps within the scales", { scale: 0.1, x: 0, y: 0 }, { scale: 1, x: 100, y: 0 }],
])("content %s", (_, view, clamped) => {
  expect(clampPanZoom(bounds, view)).toEqual(clamped);
});

test("zooming holds the point in place, also when it ends at the limit", () => {
  const view = { scale: 2, x: 0, y: -100 };
  // 10 is cut to 4 before the ratio is taken: 4 / 2 = 2, so x = 100 - (100 - 0) * 2 = -100.
  expect(zoomPanZoomAt(bounds, view, 10, { x: 100, y: 50 })).toEqual({ scale: 4, x: -100, y: -250 });
  expect(zoomPanZoomAt(bounds, view, 4)).toEqual({ scale: 4, x: -200, y: -350 });
});

test("a pinch zooms faster than a wheel", () => {
  expect(wheelZoomFactor({ deltaY: 100, ctrlKey: false })).toBeCloseTo(0.819);
  expect(wheelZoomFactor({ deltaY: 100, ctrlKey: true })).toBeCloseTo(0.368);
});
