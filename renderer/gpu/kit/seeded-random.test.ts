/*
 * Compares first numbers only, across seeds that fit 32 bits and seeds that don't.
 */
import { expect, test } from "vitest";
import { seededRandom } from "./seeded-random";

test("each seed has a sequence of its own, however large it is", () => {
  // The two built on 31 ** 40 differ only in their lowest bits.
  const seeds = [
    0,
    1,
    2,
    -1,
    0.5,
    2 ** 31,
    2 ** 53,
    7 * 31 ** 40,
    7 * 31 ** 40 * (1 + Number.EPSILON),
    1e300,
  ];
  const firsts = seeds.map((seed) => seededRandom(seed)());
  expect(new Set(firsts).size).toBe(seeds.length);
  for (const number of firsts) expect(number >= 0 && number < 1).toBe(true);
  expect(seeds.map((seed) => seededRandom(seed)())).toEqual(firsts);
});
