/*
 * Draws the whole room for real after one second and counts its colours, which a blank or broken
 * picture would fall short of.
 */
import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { buildFrontier } from "./build-frontier";

test("the frontier is drawn", async () => {
  const room = await drawRoom(buildFrontier, {
    companion: { id: "assistant", isSpeaking: false, isWorking: false, isSilenced: false },
    seconds: 1,
    height: 400,
  });
  expect(room.countColors()).toBeGreaterThan(60);
});
