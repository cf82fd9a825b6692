/*
 * Checks which ring a ripple shows at each age, and that the far and near halves make one outline
 * when each is drawn at its own point.
 */
import { expect, test } from "vitest";
import { rippleFor, rippleSprites } from "./ripples";

test("a ripple widens through its rings, and its halves join where they are drawn", () => {
  const sprites = rippleSprites();
  const seen = [0, 0.5, 0.999, 1, -0.1].map((age) => rippleFor(age, 1, "far", { x: 0, z: 0 }));
  expect(seen).toEqual(["ring0far", "ring3far", "ring5far", undefined, undefined]);
  // One age for each of the six rings: 0.7 of a life gives floor(4.2), ring 4.
  for (const age of [0, 0.2, 0.4, 0.6, 0.7, 0.9]) {
    // New for each age, since asking for the near half moves it.
    const place = { x: 40, z: 40 };
    const far = sprites[rippleFor(age, 1, "far", place) ?? "ring0far"];
    const near = sprites[rippleFor(age, 1, "near", place) ?? "ring0near"];
    expect(far.rows[0]?.length).toBe(near.rows[0]?.length);
    // Eight art pixels down the screen for each unit toward the viewer.
    expect((place.z - 40) * 8).toBe(near.rows.length);
    expect([far.foot?.[1], near.foot?.[1]]).toEqual([far.rows.length - 1, near.rows.length - 1]);
    expect(near.rows.at(-1)).toMatch(/[wfs]/);
  }
  expect([...sprites.ring0far.rows, ...sprites.ring0near.rows]).toEqual([
    "..www..",
    "ww...ww",
    "w.....w",
    "ww...ww",
    "..www..",
  ]);
});
