/*
 * Plays made-up calls to the mood watch at twenty frames a second, and checks when each mood comes
 * and how long it has been quiet. Each case gets a fresh watch, so no held voices or rests carry
 * over.
 */
import { expect, test } from "vitest";
import { createMoodWatch, type Moods } from "./mood-watch";

const STEP_S = 0.05;

/** Reactions by second, and how many speak. Returns when each mood came. */
function listen(
  seconds: number,
  reactions: readonly (readonly [at: number, person: string])[] = [],
  voicesAt: (time: number) => number = () => 0,
) {
  const watch = createMoodWatch();
  const heard: Record<"chorus" | "cheer" | "strike", number[]> = { chorus: [], cheer: [], strike: [] };
  let moods: Moods | undefined;
  for (let step = 0; step <= seconds / STEP_S; step++) {
    const time = step * STEP_S;
    // Open at its start and closed at its end, so neighbouring frames do not share a reaction.
    const due = reactions.filter(([at]) => at > time - STEP_S && at <= time);
    const reacted = due.map(([, person]) => person);
    moods = watch.frame({ time, dt: STEP_S, reacted }, voicesAt(time));
    for (const mood of ["chorus", "cheer", "strike"] as const) if (moods[mood]) heard[mood].push(time);
  }
  return { ...heard, quiet: moods?.quiet };
}

test("three who react within seconds are a cheer, at most every half minute", () => {
  const three = (start: number, apart: number) =>
    ["ana", "ben", "cleo"].map((id, index) => [start + apart * index, id] as const);
  expect(listen(10, three(1, 1)).cheer).toEqual([expect.closeTo(3)]);
  // Reactions at 1, 4 and 7 span six seconds, more than the five allowed.
  expect(listen(10, three(1, 3)).cheer).toEqual([]);
  // Cheers come at 3 and 37; the three around 11 fall into the rest of thirty seconds.
  expect(listen(40, [...three(1, 1), ...three(10, 1), ...three(35, 1)]).cheer).toHaveLength(2);
  expect(
    listen(
      10,
      [1, 2, 3, 4].map((at) => [at, "ana"] as const),
    ).cheer,
  ).toEqual([]);
});

test("three voices that hold are a chorus", () => {
  const from = (time: number, start: number, end: number) => time >= start && time < end;
  expect(listen(5, [], (time) => (from(time, 1, 3) ? 3 : 0)).chorus).toEqual([expect.closeTo(1.6, 0)]);
  // Two stretches of half a second each stay below the 0.6 needed, because the count starts again
  // after a break.
  const broken = (time: number) => (from(time, 1, 1.5) || from(time, 2, 2.5) ? 3 : 1);
  expect(listen(5, [], broken).chorus).toEqual([]);
  // One near 0.6 and one just over twenty seconds later; a third would need more than forty.
  expect(listen(30, [], () => 4).chorus).toHaveLength(2);
});

test("the clock strikes each half hour, and silence is counted from the last voice", () => {
  expect(listen(1810).strike).toEqual([expect.closeTo(1800, 0)]);
  expect(listen(20, [], (time) => (time < 5 ? 1 : 0)).quiet).toBeCloseTo(15, 0);
});
