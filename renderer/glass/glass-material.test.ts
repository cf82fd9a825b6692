/*
 * Checks the limits that materials put on overrides, and the sums behind a pose.
 */
import { expect, test } from "vitest";
import { flatGlassMaterial, GLASS_MATERIAL, glassMaterial } from "./glass-material";
import { depthScale, tilePose } from "./glass-pose";

test("a material keeps its rim within its corners, and flat glass stays flat", () => {
  expect(glassMaterial()).toEqual(GLASS_MATERIAL);
  // (0.1 - 0.025) / 2 is 0.0375, rounded down to thousandths.
  expect(glassMaterial({ radius: 0.1 }).rail).toBe(0.037);
  expect(flatGlassMaterial({ depth: 0.3, shadowOpacity: 40 })).toMatchObject({
    depth: 0.08,
    shadowOpacity: 40,
  });
});

test("a tile is seen where its pose says, whatever its depth", () => {
  const pose = tilePose(33, 0, 8.5, 2);
  // Depth 8.5 is halfway to the camera, so a unit covers 66 pixels instead of 33: 33 / 66 is 0.5,
  // and 2 * 33 / 66 is 1.
  expect(pose).toMatchObject({ x: 0.5, z: 8.5, s: 1, opacity: 1 });
  expect(depthScale(8.5)).toBe(66);
});
