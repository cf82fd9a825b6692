import { expect, test } from "vitest";
import { assignGardenPlaces, frogSpot, layoutGardenRows } from "./rows";

test.each<[count: number, back: number[], front: number[]]>([
  [1, [], [0]],
  [4, [], [-2.775, -0.925, 0.925, 2.775]],
  [5, [-0.925, 0.925], [-1.85, 0, 1.85]],
  [6, [-0.925, 0.925, 2.775], [-1.85, 0, 1.85]],
])("%i plants stand in rows that don't hide each other", (count, back, front) => {
  const places = layoutGardenRows(count);
  const across = (isBack: boolean) =>
    places.filter((place) => place.isBack === isBack).map(({ x }) => expect.closeTo(x, 6));
  expect(back).toEqual(across(true));
  expect(front).toEqual(across(false));
});

test("people keep their places as far as others leave them", () => {
  const places = layoutGardenRows(3);
  const standing = new Map([
    ["ana", { x: 2, z: 0 }],
    ["bo", { x: 0.1, z: 0 }],
  ]);
  const assigned = assignGardenPlaces(["newcomer", "bo", "ana"], places, standing);
  expect(["newcomer", "bo", "ana"].map((id) => assigned.get(id)?.x)).toEqual([-1.85, 0, 1.85]);
});

test("the frog finds a gap before the front row", () => {
  expect(frogSpot(layoutGardenRows(1))?.x).toBe(-0.925);
  expect(frogSpot(layoutGardenRows(2))?.x).toBe(0);
  expect(frogSpot([])).toBeUndefined();
});
