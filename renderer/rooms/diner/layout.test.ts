import { expect, test } from "vitest";
import { dinerSeats, findWasher } from "./layout";

const placeOf = ({ at }: ReturnType<typeof dinerSeats>[number]) =>
  at.toArray().map((part) => Number(part.toFixed(2)));

test("people sit around the tray, then on what stands in the yard, then on crates to both sides", () => {
  expect(dinerSeats(0)).toEqual([]);
  expect(dinerSeats(1).map(placeOf)).toEqual([[0.6, 0.3, -0.23]]);
  expect(
    dinerSeats(2)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-0.7, 0.7]);
  expect(
    dinerSeats(3)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-0.7, 0, 0.7]);

  const seats = dinerSeats(16);
  expect(
    seats
      .slice(0, 7)
      .map(placeOf)
      .map(([x]) => x),
  ).toEqual([-1.8, -1.2, -0.6, 0, 0.6, 1.2, 1.8]);
  expect(placeOf(seats[6] as never)[2]).toBe(0.3);
  expect(seats.map(({ kind, near }) => `${kind[0]}${near ? "+" : ""}`).join(" ")).toBe(
    "c+ c+ c+ c+ c+ c+ c+ p p p p p c c c c",
  );
  expect(seats.slice(7).map(placeOf)).toEqual([
    [1.6, 1.06, -1.33],
    [-2.5, 0.76, -1.67],
    [2.4, 1.06, -1.4],
    [-3.12, 0.76, -1.7],
    [-4.12, 0.8, -1.7],
    [2.45, 0.3, 0.3],
    [-2.45, 0.3, 0.3],
    [3.05, 0.3, 0.3],
    [-3.05, 0.3, 0.3],
  ]);
});

test("whoever sits nearest to the puddle washes their food there", () => {
  expect([0, 1, 2, 7, 20].map((count) => findWasher(dinerSeats(count)))).toEqual([-1, 0, 1, 5, 5]);
});
