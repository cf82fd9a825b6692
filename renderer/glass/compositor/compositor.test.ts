/*
 * Checks the arithmetic behind a frame without a renderer: which cards share a batch, how large a
 * canvas is drawn and which pixels an area covers.
 */
import { expect, test } from "vitest";
import { batchCards } from "./batch-cards";
import { drawingSizeFor } from "./drawing-size";
import { pixelsIn } from "./screen-area";

/**
 * Each card is 0.5 wide, so one at -1 ends at -0.5: it clears a neighbour at -0.4 but overlaps one
 * at -0.6.
 */
const card = (name: string, left: number, opacity = 1) => ({
  name,
  opacity,
  area: { left, right: left + 0.5, bottom: 0, top: 0.5 },
});

test.each([
  ["side by side", [card("a", -1), card("b", -0.4), card("c", 0.2)], ["abc"]],
  ["over one another", [card("a", -1), card("b", -0.6), card("c", 0.2)], ["a", "bc"]],
  ["while one fades in", [card("a", -1), card("b", -0.4, 0.5), card("c", 0.2)], ["a", "b", "c"]],
])("cards %s are drawn in %j", (_, cards, batches) => {
  expect(batchCards(cards).map((batch) => batch.map(({ name }) => name).join(""))).toEqual(batches);
});

// In the second case 3200 by 2400 is 7.68 million pixels, so both sides shrink by about 0.722.
test.each([
  ["two pixels for one of the page's at most", 400, 300, 3, [800, 600]],
  ["four million pixels at most", 1600, 1200, 2, [2309, 1732]],
  ["one pixel at least", 0, 0, 1, [1, 1]],
])("a canvas draws %s", (_, width, height, ratio, expected) => {
  const size = { width, height, pixelWidth: width * ratio, pixelHeight: height * ratio };
  const drawn = drawingSizeFor(size, 8192);
  expect([drawn.width, drawn.height]).toEqual(expected);
});

// The right edge falls at pixel 50.5 and is rounded up to 51.
test("an area beyond the canvas ends with it", () => {
  expect(pixelsIn({ left: -2, right: 0.01, bottom: 0.5, top: 3 }, 100, 100)).toEqual({
    x: 0,
    y: 75,
    width: 51,
    height: 25,
  });
});
