/*
 * Checks that prepareAstronaut stops with a telling message when the astronaut, a limb or the face
 * is lacking, using small models put together by modelWith.
 */
import { BoxGeometry, Group, Mesh, MeshStandardMaterial } from "three";
import { expect, test } from "vitest";
import { toonKit } from "@/renderer/rooms/engine/toon-kit";
import { prepareAstronaut } from "./astronaut-model";

const PARTS = ["ArmL", "ArmR", "ForearmL", "ForearmR", "LegL", "LegR", "ShinL", "ShinR", "Face"];

function modelWith(...names: readonly string[]): Group {
  const scene = new Group();
  const astronaut = new Group();
  for (const name of names) {
    // Without the name Astronaut in the list the group is still there but nameless, so the search
    // by name finds nothing.
    const part = name === "Astronaut" ? astronaut : new Group();
    part.name = name;
    // The face is looked for only after painting and merging, so those steps need meshes to work
    // on.
    part.add(new Mesh(new BoxGeometry(), new MeshStandardMaterial({ name: "Suit" })));
    if (part !== astronaut) astronaut.add(part);
  }
  return scene.add(astronaut);
}

test.each([
  ["Astronaut", "The Orbit room's model has no astronaut"],
  ["ShinR", "The Orbit room's astronaut has no ShinR"],
  ["Face", "The Orbit room's astronaut has no face"],
])("a model without its %s is refused by name", (missing, message) => {
  const names = ["Astronaut", ...PARTS].filter((name) => name !== missing);
  expect(() => prepareAstronaut(modelWith(...names), toonKit({ outline: "#000" }))).toThrow(message);
});
