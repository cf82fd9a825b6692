/*
 * Feeds the event director simulated frames of 0.05 s and checks when it answers.
 */
import { expect, test } from "vitest";
import { createEventDirector, type RoomEvents } from "./room-events";

const DT = 0.05;

/** When an event came, in whole seconds, while everything else stayed as it was. */
function timesOf(event: keyof RoomEvents, seconds: number, floor: number, people = 5): number[] {
  const { check } = createEventDirector();
  const times = [];
  // Each frame has to be passed in, because the director adds up dt. Multiplying keeps the time
  // free of summed rounding errors.
  for (let step = 1; step * DT <= seconds; step++) {
    const time = step * DT;
    if (check({ time, dt: DT, floor, reacted: [], people, companionSpeaks: false })[event])
      times.push(Math.floor(time));
  }
  return times;
}

test("voices together, silence and half hours are answered, with a rest between", () => {
  expect(timesOf("chorus", 70, 3)).toEqual([1, 61]);
  // Among five people two voices are too few, but when just two are there, both together are
  // enough.
  expect(timesOf("chorus", 10, 2)).toEqual([]);
  expect(timesOf("chorus", 10, 2, 2)).toEqual([1]);
  expect(timesOf("quiet", 300, 0)).toEqual([45, 285]);
  expect(timesOf("milestone", 3700, 1)).toEqual([1800, 3600]);
});

test("four reactions within six seconds are a burst, and the next one waits", () => {
  const { check } = createEventDirector();
  const burstAt = (time: number, reactions: number) => {
    const reacted = Array.from({ length: reactions }, () => "ana");
    return check({ time, dt: DT, floor: 1, reacted, people: 5, companionSpeaks: false }).burst;
  };
  expect(burstAt(1, 3)).toBe(false);
  // The three from second 1 are too old by now, but this one still counts at 9 and makes four. The
  // rest of 30 s then blocks 10 and is over by 40.
  expect(burstAt(8, 1)).toBe(false);
  expect(burstAt(9, 3)).toBe(true);
  expect(burstAt(10, 4)).toBe(false);
  expect(burstAt(40, 4)).toBe(true);
});
