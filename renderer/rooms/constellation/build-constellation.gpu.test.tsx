/*
 * Draws the constellation with a real renderer, lets it run for a while, and counts colours as a
 * sign that the picture isn't blank.
 */
import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildConstellation } from "./build-constellation";

test("the night is drawn, with threads between people and a name for their figure", async () => {
  const answering = (id: string, other: string) =>
    sampleRoomPerson({ id, talk: { spokenMs: 0, answered: new Map([[other, 4]]) } });
  // The answers form a ring, but Cleo is missing at first, so Ben's lead to nobody until she
  // joins.
  const [ana, ben, cleo] = [answering("ana", "ben"), answering("ben", "cleo"), answering("cleo", "ana")];
  const room = await drawRoom((options) => buildConstellation(options, { names: ["Kite"], locale: "en" }), {
    people: [ana, ben],
    companion: { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false },
    seconds: 2,
  });
  // She joins a running room, which takes the path for latecomers.
  room.setPeople([ana, ben, cleo]);
  room.step(3);
  expect(room.countColors()).toBeGreaterThan(2000);
});
