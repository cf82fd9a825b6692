/*
 * Runs the fire boat round a small closed course in quarter seconds and looks at when its jets
 * change. `follow` turns reactions over time into a list of changes, from which the tests read the
 * order of the shows and the time between them.
 */
import { expect, test } from "vitest";
import { RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { createFireBoat } from "./fire-boat";

/** Follows the boat for so many seconds, and tells when its jets changed. It must never leap. */
function follow(seconds: number, reactionsAt: (clock: number) => number): [clock: number, jets: string][] {
  const boat = createFireBoat(
    new RoundedPath(
      [
        [0, 0],
        [8, 0],
        [8, 2],
        [0, 0],
      ],
      0.5,
    ),
    [8, 0],
  );
  const pose = { x: 0, y: 0, z: 0, heading: 0 };
  const changes: [number, string][] = [];
  for (let clock = 0; clock < seconds; clock += 0.25) {
    const { x, z } = pose;
    const jets = boat.at(clock, reactionsAt(clock), pose);
    // At 0.85 map units per second a step covers about 0.21, so only a leap exceeds this.
    expect(Math.hypot(pose.x - x, pose.z - z)).toBeLessThan(0.3);
    if (jets !== (changes.at(-1)?.[1] ?? "none")) changes.push([clock, jets]);
  }
  return changes;
}

test("the fire boat pumps at its set times, and in colours when the call applauds", () => {
  const quiet = follow(900, () => 2);
  expect(quiet.map(([, jets]) => jets)).toEqual(
    ["clear", "none", "clear", "none", "clear"].slice(0, quiet.length),
  );
  expect((quiet[2]?.[0] ?? 0) - (quiet[0]?.[0] ?? 0)).toBe(420);
  // The call comes at 10.25 s. The set show at 75 s falls due while the boat is still out, and is
  // dropped.
  const called = follow(420, (clock) => (clock > 10 && clock < 15 ? 5 : 0));
  expect(called.map(([, jets]) => jets)).toEqual(["coloured", "none"]);
});

test("applause neither restarts a show nor follows it at once", () => {
  const starts = follow(480, (clock) => (clock > 80 ? 9 : 0)).filter(([, jets]) => jets !== "none");
  expect(starts.map(([, jets]) => jets)).toEqual(["clear", "coloured", "coloured", "coloured"]);
  const gaps = starts.slice(1).map(([clock], index) => clock - (starts[index]?.[0] ?? 0));
  // A new call must wait for the whole trip, with its 40 s of pumping, and 45 s more.
  expect(Math.min(...gaps)).toBeGreaterThan(100);
});
