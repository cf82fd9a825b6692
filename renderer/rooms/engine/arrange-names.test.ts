import { expect, test } from "vitest";
import { arrangeNames, type PlacedName } from "./arrange-names";

test("a name stands over its head, else under it, and covers no other name and no face", () => {
  const at = (x: number, y: number, more: Partial<PlacedName> = {}): PlacedName => ({
    x,
    y,
    width: 60,
    head: 40,
    hasReaction: false,
    weight: 0,
    lift: undefined,
    ...more,
  });
  const lifts = (...names: PlacedName[]) => {
    arrangeNames([...names]);
    return names.map(({ lift }) => lift);
  };

  // Neighbours at one height take turns, and the lower one of two doesn't cover the face behind it.
  expect(lifts(at(100, 200), at(145, 199), at(190, 198))).toEqual([0, 24, 0]);
  expect(lifts(at(100, 200), at(120, 165))).toEqual([-64, 0]);

  // In a crowd whoever finds no room is left out, but not whoever speaks.
  const crowd = [100, 130, 160].flatMap((x) => [at(x, 230), at(x, 200), at(x, 170), at(x, 140)]);
  expect(lifts(...crowd)).toContain(undefined);
  const speaker = at(130, 200, { weight: 2 });
  expect(lifts(speaker, ...crowd.toSpliced(5, 1))[0]).toBe(52);
});
