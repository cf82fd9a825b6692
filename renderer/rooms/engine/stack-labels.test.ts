/*
 * Checks how stackLabels piles up four labels, first without a reaction and then with one in the
 * middle of the pile.
 */
import { expect, test } from "vitest";
import { type StackedLabel, stackLabels } from "./stack-labels";

test("names that would cover each other stand in a pile, the lowest where it was", () => {
  const at = (x: number, y: number): StackedLabel => ({ x, y, width: 92, hasReaction: false, placedY: 0 });
  const [low, middle, high, aside] = [at(100, 200), at(150, 190), at(60, 185), at(300, 195)];
  stackLabels([high, aside, low, middle]);
  expect([low, middle, high, aside].map(({ placedY }) => placedY)).toEqual([200, 176, 152, 195]);

  // A reaction stands on its name, and covers none over it.
  middle.hasReaction = true;
  stackLabels([high, aside, low, middle]);
  // Middle still stands at 176, and its 24 of height and 28 of reaction lift high to 124.
  expect([low, middle, high, aside].map(({ placedY }) => placedY)).toEqual([200, 176, 124, 195]);
});
