/*
 * Runs the real layout at three window sizes and checks the places of 24 stars against its sky,
 * its clear circles and one another.
 */
import { expect, test } from "vitest";
import { layoutConstellation } from "./layout";
import { starSpots } from "./star-spots";

const INSETS = { top: 64, bottom: 124 };

test.each([
  [1280, 800],
  [480, 800],
  [2200, 900],
])(
  "in a window of %i × %i, stars stand apart in the open sky, and stay when others join",
  (width, height) => {
    const layout = layoutConstellation(width, height, INSETS);
    const { sky, clear } = layout;
    const spots = starSpots(24, layout);
    expect(starSpots(5, layout)).toEqual(spots.slice(0, 5));
    for (const [index, { x, y }] of spots.entries()) {
      expect(x).toBeGreaterThan(sky.left);
      expect(x).toBeLessThan(sky.right);
      expect(y).toBeGreaterThan(sky.bottom);
      expect(y).toBeLessThan(sky.top);
      for (const circle of clear) {
        // `starSpots` only marks down a candidate inside a circle, so one could still win if all
        // the others were as bad.
        expect(Math.hypot(x - circle.x, y - circle.y)).toBeGreaterThanOrEqual(circle.radius);
      }
      for (const other of spots.slice(0, index))
        expect(Math.hypot(x - other.x, y - other.y)).toBeGreaterThan(26);
    }
  },
);
