import { expect, test } from "vitest";
import { herdFormation, herdSlot, leadSlot } from "./formation";

test("the herd rides in lanes, with room for who leads", () => {
  const four = herdFormation(4, 640);
  expect(four).toEqual({ lanes: 2, spacing: 80, stagger: 40, front: 349, lead: 405 });
  expect([0, 1, 2, 3].map((index) => herdSlot(four, index).x)).toEqual([346, 308, 270, 232]);
  expect([0, 1, 2].map((index) => leadSlot(four, index).x)).toEqual([405, 391, 325]);
});

test.each([1, 2, 6, 7, 12, 24])("%i riders are all in view", (count) => {
  const formation = herdFormation(count, 640);
  const places = Array.from({ length: count }, (_, index) => herdSlot(formation, index));
  expect(Math.min(...places.map(({ x }) => x))).toBeGreaterThan(0);
  expect(formation.lead).toBeLessThan(640);
  expect(new Set(places.map(({ x, lane }) => `${x} ${lane}`)).size).toBe(count);
});

test("whoever speaks is in view even where a large herd isn't", () => {
  expect(herdFormation(24, 240).lead).toBeLessThan(225);
});
