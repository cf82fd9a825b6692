/*
 * Checks when each set piece begins, by feeding the scheduler chosen times and noting the names of
 * what it starts. The times lie just before and just after each limit.
 */
import { expect, test } from "vitest";
import { createSetPieceScheduler } from "./set-pieces";

function watch() {
  const begun: string[] = [];
  const note = (name: string) => () => void begun.push(name);
  const scheduler = createSetPieceScheduler({
    order: note("order"),
    cheer: note("cheer"),
    sweep: note("sweep"),
    bell: note("bell"),
  });
  return {
    frame: (
      time: number,
      floor: readonly string[],
      anyoneSpeaking: boolean,
      reacted: readonly string[] = [],
    ) => scheduler.frame({ time, floor, reacted }, anyoneSpeaking),
    // Empties the list as it returns it, so each check sees only what began since the one before.
    begunSince: () => begun.splice(0),
  };
}

test("three voices ring the floor, a silence calls the sweeper, and every half hour the bell rings", () => {
  const { frame, begunSince } = watch();
  frame(1, ["ana", "ben"], true);
  expect(begunSince()).toEqual([]);
  // The first ring comes at 2. At 26 only 24 seconds have passed, at 28 it is 26, more than the 25
  // required.
  frame(2, ["ana", "ben", "cem"], true);
  frame(26, ["ana", "ben", "cem", "dana"], true);
  expect(begunSince()).toEqual(["order"]);
  frame(28, ["ana", "ben", "cem"], true);
  expect(begunSince()).toEqual(["order"]);

  // The last voice was at 28, so 58 is exactly 30 seconds later and not yet enough.
  frame(58, [], false);
  expect(begunSince()).toEqual([]);
  frame(59, [], false);
  frame(230, [], false);
  expect(begunSince()).toEqual(["sweep"]);
  frame(240, [], false);
  expect(begunSince()).toEqual(["sweep"]);

  frame(1799, [], true);
  expect(begunSince()).toEqual([]);
  frame(1801, [], true);
  frame(3599, [], true);
  frame(3600, [], true);
  expect(begunSince()).toEqual(["bell", "bell"]);
});

test("the fourth reaction within six seconds begins a wave, and the next wave waits", () => {
  const { frame, begunSince } = watch();
  const reactAt = (...times: number[]) => {
    for (const time of times) frame(time, [], true, ["ana"]);
    return begunSince();
  };
  expect(reactAt(1, 3, 5, 7.5)).toEqual([]);
  expect(reactAt(8)).toEqual(["cheer"]);
  expect(reactAt(10, 11, 12, 13, 14)).toEqual([]);
  // The rest after the wave at 8 is over by 50, but three reactions are too few.
  expect(reactAt(50, 50, 50)).toEqual([]);
  expect(reactAt(51)).toEqual(["cheer"]);
});
