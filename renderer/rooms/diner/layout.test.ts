/*
 * Checks the seats of dinerSeats() at the counts where the arrangement changes, and which of them
 * findWasher() picks.
 */
import { expect, test } from "vitest";
import { dinerSeats, findWasher } from "./layout";

/**
 * Rounds to centimetres, so that floating-point remainders don't fail the exact comparisons.
 */
const placeOf = ({ at }: ReturnType<typeof dinerSeats>[number]) =>
  at.toArray().map((part) => Number(part.toFixed(2)));

test("people sit around the tray, and then on what stands in the yard", () => {
  expect(dinerSeats(0, false)).toEqual([]);
  expect(dinerSeats(1, false).map(placeOf)).toEqual([[0.6, 0.3, -0.23]]);
  expect(
    dinerSeats(2, false)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-0.7, 0.7]);
  expect(
    dinerSeats(3, false)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-0.7, 0, 0.7]);

  // Twelve is the largest wide party without rows: seven crates and five perches.
  const seats = dinerSeats(12, false);
  expect(
    seats
      .slice(0, 7)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-1.8, -1.2, -0.6, 0, 0.6, 1.2, 1.8]);
  // The curve alone would give -0.66 + 0.32 * 1.8 * 1.8, about 0.38, so this checks the limit of
  // 0.3.
  expect(placeOf(seats[6] as never)[2]).toBe(0.3);
  expect(seats.map(({ kind, near }) => `${kind[0]}${near ? "+" : ""}`).join(" ")).toBe(
    "c+ c+ c+ c+ c+ c+ c+ p p p p p",
  );
  expect(seats.slice(7).map(placeOf)).toEqual([
    [1.6, 1.06, -1.33],
    [-2.5, 0.76, -1.67],
    [2.4, 1.06, -1.4],
    [-3.12, 0.76, -1.7],
    [-4.12, 0.8, -1.7],
  ]);
});

test.each([
  [20, false, 7],
  [13, false, 7],
  [20, true, 5],
  [12, true, 4],
])("a crowd of %i sits in rows, where nobody hides another", (count, isNarrow, abreast) => {
  const seats = dinerSeats(count, isNarrow);
  expect(seats.filter(({ near }) => near)).toHaveLength(abreast);
  for (const [index, { at }] of seats.entries()) {
    for (const other of seats.slice(0, index)) {
      // The difference in z has a sign: if two seats are close in x, the later one must be nearer
      // the camera.
      expect(Math.abs(at.x - other.at.x) > 0.55 || at.z - other.at.z > 0.7).toBe(true);
    }
  }
});

test("whoever sits nearest to the puddle washes their food there", () => {
  // Of seven, seats 4, 5 and 6 are all in reach, and seat 5 is nearest. Twenty give the same
  // answer, since the rows in front aren't near the tray.
  expect([0, 1, 2, 7, 20].map((count) => findWasher(dinerSeats(count, false)))).toEqual([-1, 0, 1, 5, 5]);
});
