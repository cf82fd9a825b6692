import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { createCallMood } from "./call-mood";

test("a reaction counts once, for ten seconds, however often the people are handed over", () => {
  const mood = createCallMood();
  const reacting = sampleRoomPerson({ id: "ana", reaction: { id: "cheer", emoji: "🎉" } });
  mood.setPeople([reacting]);
  mood.frame({ time: 4, dt: 0.05, floor: [] });
  mood.setPeople([reacting, sampleRoomPerson({ id: "bo", reaction: { id: "wave", emoji: "👋" } })]);
  const reactionsAt = (time: number) => mood.frame({ time, dt: 0.05, floor: [] }).reactions;
  expect([5, 10, 10.1, 14, 14.1].map(reactionsAt)).toEqual([2, 2, 1, 1, 0]);
  mood.setPeople([reacting]);
  expect(reactionsAt(15)).toBe(0);
});

test("silence grows until somebody holds the floor", () => {
  const mood = createCallMood();
  mood.setPeople([sampleRoomPerson({ id: "ana", isHandRaised: true }), sampleRoomPerson({ id: "bo" })]);
  const quietWith = (floor: string[]) => mood.frame({ time: 60, dt: 0.05, floor }).quiet;
  expect([quietWith([]), quietWith([]), quietWith(["bo"]), quietWith([])]).toEqual([0.05, 0.1, 0, 0.05]);
  expect(mood.frame({ time: 90, dt: 0, floor: ["bo", "ana"] })).toMatchObject({
    talking: 2,
    people: 2,
    hands: 1,
    minutes: 1.5,
  });
});
