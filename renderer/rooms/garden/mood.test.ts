/*
 * Drives the garden's mood with made-up times and floor counts, and checks when gusts, blossom
 * showers and a dancing pair come. Within a test the calls build on each other, because one mood
 * keeps its state throughout.
 */
import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { chooseDancePair, createGardenMood } from "./mood";

test("petals fly only while three talk at once for a while, and not again soon", () => {
  const mood = createGardenMood();
  const gusts = (from: number, until: number, floorCount: number) => {
    let count = 0;
    for (let time = from; time < until; time += 0.05) count += mood.frame(time, 0.05, floorCount) ? 1 : 0;
    return count;
  };
  // The crowd carries over between calls: 0.7 seconds are too few, the gust comes soon after 5.7,
  // and the next must wait 20 seconds.
  expect(gusts(0, 5, 2)).toBe(0);
  expect(gusts(5, 5.7, 3)).toBe(0);
  expect(gusts(5.7, 20, 3)).toBe(1);
  expect(gusts(20, 30, 3)).toBe(1);
  expect(mood.quiet()).toBe(0);
  gusts(30, 40, 0);
  expect(mood.quiet()).toBeCloseTo(10, 0);
});

test("blossom falls at the third reaction within five seconds, and not again soon", () => {
  const mood = createGardenMood();
  const reactAt = (time: number) => mood.countReaction(time, ["ana"]);
  // At 7 the reactions at 3, 6 and 7 lie within five seconds; at 6 the one at 0 is too old.
  expect([0, 3, 6, 7].map(reactAt)).toEqual([false, false, false, true]);
  expect([8, 9, 10].map(reactAt)).toEqual([false, false, false]);
  expect([23, 24, 25].map(reactAt)).toEqual([false, false, true]);
});

test("butterflies dance between the two who answer each other most, once they do", () => {
  const personWith = (id: string, answered: [string, number][]) =>
    sampleRoomPerson({ id, talk: { spokenMs: 0, answered: new Map(answered) } });
  // Answers count both ways: a and c reach 2 + 3 = 5, a and b only 3.
  const people = [personWith("c", [["a", 2]]), personWith("b", [["a", 3]]), personWith("a", [["c", 3]])];
  expect(chooseDancePair(people)).toEqual(["a", "c"]);
  expect(chooseDancePair(people.slice(0, 2))).toBeUndefined();
});
