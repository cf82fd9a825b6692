/*
 * These tests hold the lettering to three promises: a stable name for a group, spacing that leaves
 * joined scripts whole, and a place clear of the stars. They call the pure functions directly,
 * with real layouts and star spots, so no canvas or scene is needed. Random values play no part in
 * the test code.
 */
import { expect, test } from "vitest";
import { layoutConstellation } from "./layout";
import { figureName, findClearPlace, spaceLetters } from "./lettering";
import { starSpots } from "./star-spots";

test("the same people make the same figure, however they are listed", () => {
  const names = Array.from({ length: 12 }, (_, index) => `figure ${index}`);
  const keys = ["user-ana", "user-ben", "user-cleo"];
  expect(figureName(keys.toReversed(), names)).toBe(figureName(keys, names));
  // Leaves out one person at a time. Some of these groups may share a name, so it is enough that
  // the four results aren't all the same.
  const others = keys.map((_, index) => figureName(keys.toSpliced(index, 1), names));
  expect(new Set([figureName(keys, names), ...others]).size).toBeGreaterThan(1);
});

test.each([
  ["Kite", "en", "K\u200ai\u200at\u200ae"],
  // An accent of its own stays on its letter.
  ["e\u0301te", "fr", "e\u0301\u200at\u200ae"],
  ["طائرة ورقية", "ar", "طائرة ورقية"],
  ["पतंग", "hi", "पतंग"],
])("%s is spaced as its script allows", (name, locale, spaced) => {
  expect(spaceLetters(name, locale)).toBe(spaced);
});

test("a figure's name lies over no star and over nobody's own name", () => {
  const [width, height] = [180, 33];
  const layout = layoutConstellation(1280, 800, { top: 64, bottom: 124 });
  const stars = starSpots(5, layout);
  const place = findClearPlace(stars, width, height, layout);
  for (const { x, y } of stars) {
    // The star itself, and its owner's name 34 above it, as `LABEL_UP` has it.
    for (const up of [0, 34]) {
      const across = Math.max(0, Math.abs(place.x - x) - width / 2);
      expect(Math.hypot(across, Math.max(0, Math.abs(place.y - y - up) - height / 2))).toBeGreaterThan(40);
    }
  }
  // Where there is no room for it, it still has a place.
  const narrow = layoutConstellation(300, 600, { top: 64, bottom: 124 });
  // This sky is about 236 wide, too narrow for a name of 400, so the search tries no place and
  // returns the one it began with.
  const { sky } = narrow;
  expect(findClearPlace(stars, 400, height, narrow)).toEqual({
    x: (sky.left + sky.right) / 2,
    y: sky.bottom + 10,
  });
});
