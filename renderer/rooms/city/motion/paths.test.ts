/*
 * Checks the motion helpers with numbers small enough to work out by hand: rounded paths, speed
 * profiles, shuttles and routes along streets. They build on each other, as a shuttle takes its
 * place from a path and its pace from a profile. The route tests run on a small street graph that
 * graphOf makes from lists of points.
 */
import { describe, expect, test } from "vitest";
import type { Crossing, GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import { MotionProfile } from "./motion-profile";
import { type PathPoint, RoundedPath } from "./rounded-path";
import { routeAlongStreets } from "./route-along-streets";
import { Shuttle, type ShuttleTrip } from "./shuttle";

/**
 * A new pose for each call, because at() writes into the object it gets and returns that same one.
 */
const still = () => ({ x: 0, z: 0, heading: 0, pace: 0 });

describe("a path", () => {
  test("cuts its corners, by half a short side at most, and never leaves the way otherwise", () => {
    const path = new RoundedPath(
      [
        [0, 0],
        [10, 0],
        [10, 1],
        [20, 1],
      ],
      2,
    );
    // The first corner starts half a unit early: the side that follows is only one long.
    expect(path.at(9.5, still())).toMatchObject({ x: 9.5, z: 0 });
    expect(path.at(5, still())).toMatchObject({ x: 5, z: 0 });
    // The sides add up to 21. Each of the two corners trades 0.5 + 0.5 for a curve no shorter than
    // its chord of about 0.71, so more than 20 must remain.
    expect(path.length).toBeLessThan(21);
    expect(path.length).toBeGreaterThan(20);
    expect(path.at(99, still())).toMatchObject({ x: 20, z: 1 });
  });

  test("heads where it leads, with north up the map", () => {
    const north = new RoundedPath(
      [
        [3, 9],
        [3, 2],
      ],
      1,
    );
    // The way runs from z 9 down to z 2: z falls towards the north, hence the minus sign in
    // atan2(-dz, dx).
    expect(north.at(1, still()).heading).toBeCloseTo(Math.PI / 2);
    expect(north.nearest(8, 4)).toBeCloseTo(5);
    expect(north.nearest(3, 50)).toBe(0);
    // The second point coincides with the first and is dropped. A path of one point has length 0,
    // and any distance gives that point.
    expect(
      new RoundedPath(
        [
          [3, 9],
          [3, 9],
        ],
        1,
      ).at(4, still()),
    ).toMatchObject({ x: 3, z: 9 });
  });
});

test("a run gains speed smoothly, and on a short way never reaches its top", () => {
  const long = new MotionProfile(10, 1, 4);
  // Speeding up and stopping cover 4 units in 8 s, and the 6 units left take 6 s at full speed.
  expect(long.duration).toBe(14);
  // Halfway up the ramp: (2 - 4 / π) / 2.
  expect(long.at(2)).toBeCloseTo(0.3634, 4);
  expect([long.at(7), long.at(14), long.at(99)]).toEqual([5, 10, 10]);
  expect([long.pace(7), long.pace(0), long.pace(14)]).toEqual([1, 0, 0]);
  expect(long.pace(2)).toBeCloseTo(0.5);
  const short = new MotionProfile(1, 1, 4);
  // The share is √(1 / (1 · 4)) = 0.5, which halves both the top speed and the 4 s of speeding up.
  // Two ramps of 2 s are the whole run.
  expect([short.top, short.duration, short.at(2), short.at(4)]).toEqual([0.5, 4, 0.5, 1]);
  const none = new MotionProfile(0, 1, 4);
  // Without any distance the ramp lasts 0 s, and the profile must give 0 rather than NaN from a
  // division by it.
  expect([none.duration, none.at(1), none.pace(0)]).toEqual([0, 0, 0]);
});

describe("a shuttle", () => {
  // The stops are out of order and one lies off the way: they are projected onto it and sorted,
  // which gives 5 and 12. The one at 19.8 is within 0.5 of the terminal and falls away.
  const trip: ShuttleTrip = {
    way: [
      [0, 0],
      [20, 0],
    ],
    radius: 1,
    speed: 1,
    ease: 2,
    waits: [10, 6],
    turn: 4,
    keep: { right: 0.5, ease: 2 },
    stops: [
      [12, 3],
      [5, 0],
      [19.8, 0],
    ],
    dwell: 3,
  };

  test("waits, turns, stops on both ways and keeps to the right", () => {
    const shuttle = new Shuttle(trip, 0);
    const at = (time: number) => shuttle.at(time, still());
    // Three runs of 5, 7 and 8 units take 2 s longer than their length; the stop beside the terminal is none.
    const way = 5 + 7 + 8 + 3 * 2 + 2 * 3;
    expect(shuttle.period).toBe(10 + way + 6 + way);
    expect(at(0).heading).toBeCloseTo(Math.PI);
    expect(at(2).heading).toBeCloseTo(Math.PI / 2);
    expect(at(9)).toMatchObject({ x: 0, heading: 0, pace: 0 });
    // The run of 5 units lasts 7 s, so 8 s after leaving it stands at the stop, far enough from
    // the terminal for the full shift of 0.5.
    expect(at(10 + 8)).toMatchObject({ x: 5, z: 0.5, pace: 0 });
    // At 75 s of 80 it is 2 s into its last run, which has just brought it to full speed.
    const home = at(10 + way + 6 + way - 5);
    expect(home.z).toBeLessThan(-0.4);
    expect(home.heading).toBeCloseTo(Math.PI);
    expect(home.pace).toBe(1);
  });

  test("repeats itself, also before its first period and shifted in time", () => {
    const shuttle = new Shuttle(trip, 0);
    const other = new Shuttle(trip, shuttle.period / 2);
    // A time of -7 has to wrap to 73, as a plain remainder would stay negative and come before
    // every leg.
    for (const time of [-7, 0, 13.3, 41, 70]) {
      const { x, z } = shuttle.at(time, still());
      const again = shuttle.at(time + shuttle.period, still());
      const shifted = other.at(time + shuttle.period / 2, still());
      for (const pose of [again, shifted]) {
        expect(pose.x).toBeCloseTo(x, 6);
        expect(pose.z).toBeCloseTo(z, 6);
      }
    }
  });

  test("without a time to turn it faces out while it waits", () => {
    const shuttle = new Shuttle({ ...trip, turn: 0 }, 0);
    expect(shuttle.at(0, still()).heading).toBeCloseTo(0);
  });
});

describe("a route along streets", () => {
  // "A ST" breaks off at x 2 and goes on at x 2.2; "B ST" is a long way round.
  const graph = graphOf([
    ["A ST", [0, 0], [1, 0]],
    ["A ST", [1, 0], [2, 0]],
    ["A ST", [2.2, 0], [3, 0]],
    ["B ST", [1, 0], [1, 4], [3, 4], [3, 0]],
    ["C ST", [9, 9], [10, 9]],
  ]);

  test("takes the short way and leaps over a gap at a crossing", () => {
    // Two units of street, a leap of 0.2 at four times its length and 0.8 more cost 3.6, against
    // 11 by "B ST".
    const route = routeAlongStreets(graph, ["A ST", "B ST"], { x: 0, z: 0.1 }, { x: 3, z: -0.1 });
    expect(route).toEqual([
      [0, 0],
      [1, 0],
      [2, 0],
      [2.2, 0],
      [3, 0],
    ]);
    expect(routeAlongStreets(graph, ["B ST"], { x: 3, z: 0 }, { x: 1, z: 0 })).toEqual([
      [3, 0],
      [3, 4],
      [1, 4],
      [1, 0],
    ]);
  });

  test("is missing where the streets don't meet or have no such name", () => {
    // Both ends have a crossing here, but no chain of streets or leaps joins them; "D ST" below
    // has no crossing at all.
    expect(routeAlongStreets(graph, ["A ST", "C ST"], { x: 0, z: 0 }, { x: 10, z: 9 })).toBeUndefined();
    expect(routeAlongStreets(graph, ["D ST"], { x: 0, z: 0 }, { x: 1, z: 0 })).toBeUndefined();
  });
});

function graphOf(streets: readonly (readonly [name: string, ...points: PathPoint[]])[]): StreetGraph {
  const crossings = new Map<string, Crossing>();
  // Ends with the same coordinates share one crossing object, which is what links the streets: the
  // search compares crossings by identity.
  const crossingAt = ([x, z]: PathPoint = [0, 0]): Crossing => {
    const known = crossings.get(`${x} ${z}`) ?? { id: crossings.size, x, z, streets: [] };
    crossings.set(`${x} ${z}`, known);
    return known;
  };
  for (const [name, ...points] of streets) {
    // Every street is entered in both directions, each from its own starting crossing, since a
    // search only follows streets that leave a crossing.
    for (const way of [points, points.toReversed()]) {
      const from = crossingAt(way[0]);
      from.streets.push({
        from,
        to: crossingAt(way.at(-1)),
        points: way.map(([x, z]) => ({ x, z })),
        length: new RoundedPath(way, 0).length,
        kind: 4,
        name,
        dx: 0,
        dz: 0,
      });
    }
  }
  const all: readonly GraphStreet[] = [...crossings.values()].flatMap((crossing) => crossing.streets);
  return {
    crossings: [...crossings.values()],
    nearest: () => undefined,
    named: (name) => all.filter((street) => street.name === name),
  };
}
