/*
 * Draws the whole room on a real graphics device and checks the shipped model against what the
 * code looks up in it. Counting colours stands in for comparing pictures: a blank or broken room
 * would have few. The last test changes the model's names to see that a failed opening cleans up
 * after itself.
 */
import { expect, test } from "vitest";
import { renameInModels } from "@/renderer/rooms/engine/testing/change-models";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { loadAquariumModel } from "./aquarium-files";
import { buildAquarium } from "./build-aquarium";
import { readFishKinds } from "./fish-kinds";

test("the aquarium is drawn with everybody in it", async () => {
  const people = ["ana", "bo", "cy"].map((id) => sampleRoomPerson({ id, isSpeaking: id === "ana" }));
  const companion = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  const { countColors, setPeople } = await drawRoom(buildAquarium, { people, companion, seconds: 2 });
  expect(countColors()).toBeGreaterThan(2000);
  // With everybody gone the tank alone must still be rich in colours, and the room must bear an
  // empty list.
  setPeople([]);
  expect(countColors()).toBeGreaterThan(2000);
});

test("the shipped model has all that the room looks for by name", async () => {
  const { nodes } = await loadAquariumModel(new AbortController().signal);
  const names = new Set<string>();
  const materials = new Set<string>();
  for (const node of nodes) {
    node.traverse((part) => {
      // Names are gathered at every depth, since parts may hang below the top nodes.
      names.add(part.name);
      if ("material" in part) materials.add((part.material as { name: string }).name);
    });
  }
  for (const name of ["Tank_Sand", "Chest", "ChestLid", "ChestMouth", "Bubbler", "Avoid_0"]) {
    expect(names).toContain(name);
  }
  for (const name of ["Skin", "Fin", "Pupil", "Sand", "Rock", "Decor", "Sway", "Wood", "Brass", "Gold"]) {
    expect(materials).toContain(name);
  }
  // These measures come from the model's own shape, so a fish modelled too short or upside down
  // fails here.
  for (const { crown, mouth, length } of Object.values(readFishKinds(nodes))) {
    expect(length).toBeGreaterThan(0.6);
    expect(crown.y).toBeGreaterThan(mouth.y);
  }
});

test("a model without its chest fails the opening and leaves no canvas", async () => {
  renameInModels("Chest", "Chess");
  // The sand is still there, so the opening gets past that check and stops at the chest.
  await expect(drawRoom(buildAquarium)).rejects.toThrow("The aquarium's model has no chest");
  expect(document.querySelector("canvas")).toBeNull();
});
