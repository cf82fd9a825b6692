/*
 * Checks the timetable, the seating and the queue's length on straight streets, without a scene or
 * city data. The tests share one Powell trip of length 6, stretched to a longer period.
 */
import { describe, expect, test } from "vitest";
import { RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import type { CableCar } from "./cable-lines";
import { CABLE_QUEUE, queueLength } from "./cable-queue";
import { type CableMoment, cableSchedule, fitToPeriod, readSchedule, seatRiders } from "./cable-schedule";

/**
 * With two points and no corner to round, distances along the path are simply x.
 */
const street = (length: number): RoundedPath =>
  new RoundedPath(
    [
      [0, 0],
      [length, 0],
    ],
    0,
  );
const moment = (): CableMoment => ({ leg: 0, into: 0, t: 0, loop: 0, distance: 0 });

describe("a cable car's round trip", () => {
  const trip = cableSchedule({ kind: "powell" }, street(6));
  const legs = fitToPeriod(trip, Math.ceil(trip.natural) + 20);
  const { start, duration } = legs.at(-1) ?? { start: 0, duration: 0 };
  // The last leg's end is the length of the whole round.
  const period = start + duration;

  test("halts at the same places on both ways, and at none on a short line", () => {
    // Places are measured from the path's start on both ways, so the way back lists them in
    // reverse.
    expect(legs.filter(({ doing }) => doing === "Stop").map(({ from }) => from)).toEqual([2, 4, 4, 2]);
    const short = cableSchedule({ kind: "california" }, street(3)).legs.map(({ doing }) => doing);
    expect(short).toEqual(["Load", "Run", "Unload", "Turn", "Load", "Run", "Unload", "Turn"]);
  });

  test("lasts as long as asked and never leaps", () => {
    expect(period).toBeCloseTo(Math.ceil(trip.natural) + 20);
    let before = readSchedule(legs, -1, moment()).distance;
    // Starts below zero and passes the end of a round, so the wrap is covered too. Steps of 0.1 s
    // allow 0.2 units a second at most.
    for (let clock = -1; clock < 2 * period; clock += 0.1) {
      const { distance } = readSchedule(legs, clock, moment());
      expect(Math.abs(distance - before)).toBeLessThan(0.02);
      before = distance;
    }
  });

  test("seats people one after another, and leaves nobody on board when it turns", () => {
    const taken = Array.from({ length: 12 }, () => false);
    const count = (clock: number): number => {
      seatRiders(0, legs, readSchedule(legs, clock, moment()), taken);
      return taken.filter(Boolean).length;
    };
    const loading = legs[0]?.duration ?? 0;
    expect([count(0), count(loading / 2) > 0, count(loading) > count(loading / 2)]).toEqual([0, true, true]);
    for (const turn of legs.filter(({ doing }) => doing === "Turn")) expect(count(turn.start + 1)).toBe(0);
  });

  test("lets the queue shrink as people board and grow again once the car is gone", () => {
    const car: CableCar = { id: 0, kind: "powell", path: street(6), legs, offset: 0 };
    const loading = legs[0]?.duration ?? 0;
    const { least, most, refill } = CABLE_QUEUE;
    const boarded = [[true, true, true, false]];
    expect(queueLength([car], 1, boarded)).toBe(most - 3);
    // A tenth of a second after departure gives 3 + 8 × 0.1 / 70, which rounds to 3.
    expect(queueLength([car], loading + 0.1, boarded)).toBe(least);
    expect(queueLength([car], loading + refill, boarded)).toBe(most);
    // Without cars the time since a departure stays infinite, which counts as fully refilled.
    expect(queueLength([], 0, [])).toBe(most);
  });
});
