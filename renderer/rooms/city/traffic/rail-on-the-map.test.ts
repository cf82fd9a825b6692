/*
 * Checks the planned rails against the real city map and not a made-up one. The map is read,
 * planned and turned into a street graph once, and the tests share that graph. `strayed` samples a
 * path in space and `closest` samples a set of cars in time, so both see a problem only if it
 * lasts longer than their step.
 */
import { readFileSync } from "node:fs";
import { describe, expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { isInBox } from "@/renderer/rooms/city/city-places";
import { planCity } from "@/renderer/rooms/city/city-plan";
import type { PathPose, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { CABLE_LINES, planCableCars } from "./cable-lines";
import { type CableMoment, readSchedule } from "./cable-schedule";
import { planStreetcars, STREETCAR_LINES } from "./streetcar-lines";
import { layTurntables, TURNTABLE_SQUARES } from "./turntables";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * A Node buffer may be a view into a larger pool. Copying it first gives a `buffer` that holds the
 * file's bytes and nothing else.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

const STEP = 0.02;
const still = (): PathPose => ({ x: 0, z: 0, heading: 0 });

/** How much of a path runs beside the streets. */
function strayed(path: RoundedPath): number {
  let length = 0;
  for (let along = 0; along < path.length; along += STEP) {
    const { x, z } = path.at(along, still());
    // Nothing is added while the path is on a street, so a clean path gives exactly 0 and can be
    // compared without rounding.
    if (plan.streetAt(x, z) === undefined) length += STEP;
  }
  return length;
}

/** How near any two of them come in so many seconds. */
function closest(placesAt: (clock: number) => readonly PathPose[], seconds: number): number {
  let least = Number.POSITIVE_INFINITY;
  for (let clock = 0; clock < seconds; clock += 0.5) {
    const places = placesAt(clock);
    for (const [index, one] of places.entries()) {
      // Starting after `index` takes each pair once and keeps a car from being measured against
      // itself, which would give 0. With fewer than two cars the result stays infinite, so the
      // tests check the number of cars first.
      for (const { x, z } of places.slice(index + 1))
        least = Math.min(least, Math.hypot(one.x - x, one.z - z));
    }
  }
  return least;
}

describe("the cable cars", () => {
  const cars = planCableCars(streets);

  test("all find their streets and stay apart on them", () => {
    expect(cars).toHaveLength(CABLE_LINES.length);
    expect(cars.map(({ path }) => strayed(path))).toEqual([0, 0, 0]);
    // One moment serves all the cars, because its distance is read before the next car's schedule
    // is.
    const moment: CableMoment = { leg: 0, into: 0, t: 0, loop: 0, distance: 0 };
    const placesAt = (clock: number): PathPose[] =>
      cars.map(({ legs, offset, path }) =>
        path.at(readSchedule(legs, clock + offset, moment).distance, still()),
      );
    expect(closest(placesAt, 600)).toBeGreaterThan(0.5);
  });

  test("share Powell's turntable, and each one lies in a square of its own", () => {
    const { turntables, ends } = layTurntables(cars);
    // The first two lines have turntable 0 in common.
    expect(ends).toEqual([
      [0, 1],
      [0, 2],
      [-1, -1],
    ]);
    // Collecting the misplaced ones, instead of counting them, lets a failure show where they lie.
    const hidden = turntables.filter(
      ({ x, z }) => !TURNTABLE_SQUARES.some((square) => isInBox(square, x, z)),
    );
    expect(hidden).toEqual([]);
  });
});

test("the streetcars all find their streets, and none drives into another", () => {
  const cars = planStreetcars(streets);
  expect(cars).toHaveLength(STREETCAR_LINES.flatMap((line) => line.cars).length);
  expect(cars.map(({ shuttle }) => strayed(shuttle.path)).filter((length) => length > 0)).toEqual([]);
  // Those that meet pass on two tracks.
  expect(closest((clock) => cars.map(({ shuttle }) => shuttle.at(clock, still())), 1100)).toBeGreaterThan(
    0.05,
  );
});
