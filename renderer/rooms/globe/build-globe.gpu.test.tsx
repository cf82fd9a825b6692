/*
 * Draws the whole globe once, with one person who has a place, one who has none, and a working
 * assistant.
 */
import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildGlobe } from "./build-globe";

test("the globe is drawn, with people on it and around it", async () => {
  const room = await drawRoom(buildGlobe, {
    people: [
      sampleRoomPerson({ id: "ana", place: { latitude: 38.7, longitude: -9.1, city: "Lisbon" } }),
      sampleRoomPerson({ id: "ben" }),
    ],
    companion: { id: "assistant", isSpeaking: false, isWorking: true, isSilenced: false },
    seconds: 1,
  });
  // Counting colours tells a painted scene from an empty one without fixing its exact look.
  expect(room.countColors()).toBeGreaterThan(2000);
});
