/*
 * Runs the event clock through made-up time and compares what it starts, and when. `watch` ticks
 * in small steps and writes down each piece with its second; `until` returns what was added since
 * the last call. The pauses between flocks and trains are random, so the tests expect exact times
 * just where chance plays no part.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { createEventClock } from "./event-clock";

type Moment = Readonly<{ voices?: number; fliers?: number; companionSpeaks?: boolean; reacted?: string[] }>;

/** A clock that notes what it starts, and when, in whole seconds. */
function watch(reducedMotion = false) {
  const started: string[] = [];
  let now = 0;
  const note = (what: string) => void started.push(`${what} ${Math.floor(now)}`);
  const clock = createEventClock(
    {
      roll: (id) => note(`roll ${id}`),
      launch: note,
      sail: () => note("ship"),
      sendTrain: () => note("train"),
    },
    reducedMotion,
  );
  const centre = new Vector3();
  return {
    clock,
    /** What begins until then. */
    until(
      time: number,
      { voices = 0, fliers = 3, companionSpeaks = false, reacted = [] }: Moment = {},
      dt = 0.05,
    ): string[] {
      while (now < time) {
        now = Math.min(time, now + dt);
        clock.tick({ time: now, dt, reacted, voices, fliers, companionSpeaks, centre });
      }
      // Empties the list while returning it, so a later call does not report the same events
      // again.
      return started.splice(0);
    },
  };
}

test("geese, a train and the ship pass by themselves, and the ship only after a long silence", () => {
  // Stops at 47 because the second geese come at 75 at the earliest, at a random moment.
  expect(watch().until(47)).toEqual(["geese 20", "train 40", "ship 45"]);
  expect(watch().until(47, { companionSpeaks: true })).toEqual(["geese 20", "train 40"]);
  // The flocks themselves stay away from whoever wants less motion.
  expect(watch(true).until(47)).toEqual(["geese 20"]);
});

test("sparrows fly up when enough people talk at once, and not again for a minute", () => {
  const { until } = watch();
  // With three fliers it takes three voices; with two fliers, as below, two are enough.
  expect(until(5, { voices: 2 })).toEqual([]);
  expect(until(10, { voices: 3 })).toEqual(["sparrows 6"]);
  expect(watch().until(5, { voices: 2, fliers: 2 })).toEqual(["sparrows 1"]);
  expect(until(70, { voices: 3 })).toContain("sparrows 66");
});

test("four reactions within six seconds make smoke for eight, then none for half a minute", () => {
  const { clock, until } = watch();
  const react = (time: number) => {
    // The first call drops whatever else was due. The second lasts a single tick, so the reaction
    // counts once.
    until(time);
    expect(until(time + 0.05, { reacted: ["ana"] })).toEqual([`roll ana ${Math.floor(time)}`]);
  };
  for (const time of [1, 4, 7.5, 9]) react(time);
  expect(clock.state.smokeUntil).toBe(0);
  // The reactions from 4 to 9.5 are the first four to fit into six seconds. Smoke then lasts eight
  // from the tick at 9.55.
  react(9.5);
  expect(clock.state.smokeUntil).toBeCloseTo(17.55);
  for (const time of [20, 21, 22, 23]) react(time);
  expect(clock.state.smokeUntil).toBeCloseTo(17.55);
});

test("everybody salutes at the first half hour and at the hour, and never after", () => {
  const { clock, until } = watch();
  until(1799, {}, 1);
  expect(clock.state.salute).toBeUndefined();
  until(1900, {}, 1);
  expect(clock.state.salute).toBe(1800);
  clock.state.saluted.add("ana");
  until(9000, {}, 1);
  expect(clock.state.salute).toBe(3600);
  expect(clock.state.saluted.size).toBe(0);
});
