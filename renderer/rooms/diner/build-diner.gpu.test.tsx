/*
 * Draws the whole room on a real canvas and checks the shipped model for parts whose lack or wrong
 * shape would pass unnoticed. Counting colours stands in for comparing pictures: a blank or broken
 * picture has few.
 */
import { expect, onTestFinished, test } from "vitest";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { renameInModels } from "@/renderer/rooms/engine/testing/change-models";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildDiner } from "./build-diner";
import { loadDinerKit } from "./diner-kit";

test("the yard is drawn with everybody in it", async () => {
  const people = ["ana", "ben", "cleo"].map((id) => sampleRoomPerson({ id, isSpeaking: id === "ana" }));
  const companion = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  const { countColors, setPeople } = await drawRoom(buildDiner, { people, companion, seconds: 4 });
  expect(countColors()).toBeGreaterThan(500);
  // With nobody there, the yard alone has to be as rich in colours.
  setPeople([]);
  expect(countColors()).toBeGreaterThan(500);
});

test("the shipped model has what would be missed without an error", async () => {
  const kit = await loadDinerKit(new AbortController().signal);
  // Registered before the first expectation, so the kit is disposed even when one fails.
  onTestFinished(kit.dispose);
  const screen = kit.mesh("Screen_Mesh");
  // A mesh may have one material or a list; flat makes both a list.
  expect([screen.material].flat()[0]?.name).toBe("Mesh");
  expect(isMesh(kit.node("Lamp_Bulb"))).toBe(true);
  expect(kit.node("Vent").getObjectByName("Vent_Mouth")).toBeDefined();
  const face = kit.node("Raccoon_Face");
  expect(face.parent?.name).toBe("Raccoon_Head");

  // The face is drawn on the skull's front, which has to reach that far.
  const skull = kit.mesh("Raccoon_Skull").geometry;
  // The bounding box of a geometry can be null until it is computed.
  skull.computeBoundingBox();
  const { min, max } = skull.boundingBox ?? {};
  expect(max?.x).toBeGreaterThan(0.17);
  expect(max?.z).toBeGreaterThan(face.position.z);
  expect(max?.z).toBeLessThan(1);
  expect(min?.y).toBeLessThan(face.position.y - 0.1);
  // Two posters share the width, so each is 41 pixels wide.
  const { width, height } = kit.posters.image as ImageBitmap;
  expect([width, height]).toEqual([82, 54]);
});

test("a model without a prop fails the opening and leaves no canvas", async () => {
  // The kit looks parts up by name, so renaming one is enough to make the opening reject.
  renameInModels("Vent", "Vont");
  await expect(drawRoom(buildDiner)).rejects.toThrow("The Diner's model has no Vent");
  expect(document.querySelector("canvas")).toBeNull();
});
