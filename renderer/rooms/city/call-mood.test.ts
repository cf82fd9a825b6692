/*
 * Feeds a mood frames at chosen times and checks the reactions, the quiet and the totals that come
 * back.
 */
import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { createCallMood } from "./call-mood";

test("a reaction counts for ten seconds", () => {
  const mood = createCallMood();
  const reactionsAt = (time: number, ...reacted: string[]) =>
    mood.frame({ time, dt: 0.05, floor: [], reacted }).reactions;
  expect([reactionsAt(0, "ana"), reactionsAt(4, "bo")]).toEqual([1, 2]);
  // At 10 the reaction from 0 still counts, because it goes only once more than ten seconds old.
  expect([5, 10, 10.1, 14, 14.1].map((time) => reactionsAt(time))).toEqual([2, 2, 1, 1, 0]);
});

test("silence grows until somebody holds the floor", () => {
  const mood = createCallMood();
  mood.setPeople([sampleRoomPerson({ id: "ana", isHandRaised: true }), sampleRoomPerson({ id: "bo" })]);
  const quietWith = (floor: string[]) => mood.frame({ time: 60, dt: 0.05, floor, reacted: [] }).quiet;
  // The calls share one mood, so their order matters: 0.05 twice makes 0.1, and "bo" sets it back
  // to 0.
  expect([quietWith([]), quietWith([]), quietWith(["bo"]), quietWith([])]).toEqual([0.05, 0.1, 0, 0.05]);
  expect(mood.frame({ time: 90, dt: 0, floor: ["bo", "ana"], reacted: [] })).toMatchObject({
    talking: 2,
    people: 2,
    hands: 1,
    minutes: 1.5,
  });
});
