/*
 * Runs the shader functions as ordinary JavaScript, without a GPU, and checks their numbers. One
 * test compares the gradients of each pattern with measured ones, the other checks how relief
 * flattens at ring centres and at low resolutions.
 */
import { d, std } from "typegpu";
import { expect, test } from "vitest";
import { FOIL_PATTERNS } from "@/renderer/foil/foil-variant";
import { radialGroove } from "./groove";
import { patternAt } from "./patterns";
import { reliefOf } from "./relief";

const STEP = 1 / 4096;
/**
 * Scattered over 0.5 to 1.5 on both axes, yet the same in every run: index 1 gives about (1.118,
 * 0.914).
 */
const POINTS = Array.from({ length: 100 }, (_, index) => [
  0.5 + ((index * 0.618) % 1),
  0.5 + ((index * 0.414) % 1),
]);

test.each(FOIL_PATTERNS)("light meets the grooves of engraving %d at the angle that they have", (pattern) => {
  const grooveAt = (x: number, y: number, family: "a" | "b") => patternAt(d.vec2f(x, y), pattern)[family];
  const wrong = POINTS.filter(([x = 0, y = 0]) =>
    (["a", "b"] as const).some((family) => {
      const phase = (dx: number, dy: number) => grooveAt(x + dx, y + dy, family).phase;
      const { gradient } = grooveAt(x, y, family);
      // The slope measured from the phase on both sides of the point, in grooves per unit.
      const along = (phase(STEP, 0) - phase(-STEP, 0)) / (2 * STEP);
      const down = (phase(0, STEP) - phase(0, -STEP)) / (2 * STEP);
      return Math.hypot(gradient.x - along, gradient.y - down) > 1;
    }),
  );
  // Where two stones or rings meet, there is no one angle.
  expect(wrong.length).toBeLessThan(15);
});

test.each([
  ["deep", 2],
  ["fine", 8],
])("%s grooves are smooth in the middle of their rings, and where pixels can't show them", (_, pattern) => {
  const reliefAt = (fromMiddle: number, pixels: number) => {
    // At 0.1005 the phase is 10.05, just beside a crest. A pixel spans 0.2 grooves at 500 pixels,
    // but 0.67 at 150.
    const groove = radialGroove(d.vec2f(fromMiddle, 0), 100, 0);
    const { slope, crest, bevel } = reliefOf(groove, pattern, d.vec2f(0.2, -0.1), 1 / pixels);
    return { steepness: std.length(slope), crest, bevel };
  };
  expect(reliefAt(0, 500)).toMatchObject({ steepness: 0, crest: 1 });
  expect(reliefAt(0.1005, 500).steepness).toBeGreaterThan(0.1);
  expect(reliefAt(0.1005, 150)).toEqual({ steepness: 0, crest: 0, bevel: 0 });
});
