import { expect, test } from "vitest";
import { arrangeNames, type PlacedName } from "./arrange-names";

const NAME: PlacedName = {
  x: 0,
  y: 0,
  width: 60,
  headX: 0,
  head: 40,
  hasReaction: false,
  weight: 0,
  lift: undefined,
};

test("a name stands over its head, else under it, and covers no other name and no face", () => {
  const at = (x: number, y: number, more: Partial<PlacedName> = {}): PlacedName => ({
    ...NAME,
    x,
    y,
    headX: x,
    ...more,
  });
  const lifts = (...names: PlacedName[]) => {
    arrangeNames([...names]);
    return names.map(({ lift }) => lift);
  };

  // Neighbours at one height take turns, and the lower one of two doesn't cover the face behind it.
  expect(lifts(at(100, 200), at(145, 199), at(190, 198))).toEqual([0, 24, 0]);
  expect(lifts(at(100, 200), at(120, 160))).toEqual([-64, 0]);
  // A name that the window's edge pushes aside leaves its face behind.
  expect(lifts(at(100, 200), at(140, 160, { headX: 180 }))).toEqual([0, 0]);

  // In a crowd whoever finds no room is left out, but whoever speaks keeps theirs at their own head.
  const crowd = [100, 130, 160].flatMap((x) => [at(x, 230), at(x, 200), at(x, 170), at(x, 140)]);
  expect(lifts(...crowd)).toContain(undefined);
  const speaker = at(130, 200, { weight: 2 });
  expect(lifts(speaker, ...crowd.toSpliced(5, 1))[0]).toBe(0);
  // Two who speak side by side can both be read.
  const beside = at(160, 200, { weight: 2 });
  expect(lifts(speaker, beside, ...crowd.filter(({ x, y }) => x < 130 || y !== 200)).slice(0, 2)).toEqual([
    0, 24,
  ]);
});

test("names stay where they are while people sway", () => {
  const sway = (...heads: [x: number, y: number][]) => {
    const names = heads.map(([x, y]) => ({ ...NAME, x, y, headX: x }));
    return Array.from({ length: 40 }, (_, step) => {
      for (const [index, name] of names.entries()) {
        const [, y] = heads[index] as [number, number];
        name.y = y + 4 * Math.sin(step + 2 * index);
        name.head = 40 + Math.sin(step);
      }
      arrangeNames([...names]);
      return names.map(({ lift }) => lift && Math.sign(lift)).join();
    });
  };
  // Side by side, and one behind the other, where the face begins to be covered.
  expect(new Set(sway([100, 200], [145, 200])).size).toBe(1);
  expect(new Set(sway([100, 200], [120, 150])).size).toBe(1);
});
