/*
 * Draws the room with three people, one of them with a hand raised, and a working companion, and
 * expects more than 2000 colours both then and once the people have been taken out.
 */
import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildHalloween } from "./build-halloween";

test("the night is drawn with everybody in it", async () => {
  const people = ["ana", "ben", "cleo"].map((id) => sampleRoomPerson({ id, isHandRaised: id === "ben" }));
  const companion = { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false };
  const { countColors, setPeople } = await drawRoom(buildHalloween, { people, companion, seconds: 9 });
  expect(countColors()).toBeGreaterThan(2000);
  setPeople([]);
  expect(countColors()).toBeGreaterThan(2000);
});
