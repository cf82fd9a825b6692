/*
 * Draws the whole formation and takes more than 2000 distinct colours as the sign of a full
 * picture, both with people and right after they leave.
 */
import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildFormation } from "./build-formation";

test("the sky is drawn with everybody in it, with smoke, geese and a train", async () => {
  const people = ["ana", "ben", "cleo", "dan"].map((id) =>
    sampleRoomPerson({ id, isSpeaking: id === "ana" }),
  );
  const companion = { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false };
  // At 0.05 seconds a step, 42 seconds are 840 frames that move the room without drawing it.
  const { countColors, setPeople, step } = await drawRoom(buildFormation, { people, companion, seconds: 42 });
  setPeople(people.map((person) => ({ ...person, reaction: { id: `${person.id}'s`, emoji: "🎉" } })));
  step(0.5);
  expect(countColors()).toBeGreaterThan(2000);
  setPeople([]);
  expect(countColors()).toBeGreaterThan(2000);
});
