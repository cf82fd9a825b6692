/*
 * Draws the senate with a renderer and checks that it shows many colours, and that textures and
 * geometries do not pile up when people leave and return.
 */
import { LightProbeGridWebGL } from "three/examples/jsm/lighting/LightProbeGridWebGL.js";
import { expect, test, vi } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildSenate } from "./build-senate";

test("the chamber is drawn with its people, and who leaves takes their drawing along", async () => {
  bakeLittle();
  const people = ["ana", "ben", "cem"].map((id) => sampleRoomPerson({ id, isSpeaking: true }));
  const { countColors, setPeople, renderer } = await drawRoom(buildSenate, {
    people,
    companion: { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false },
    seconds: 2,
  });
  expect(countColors()).toBeGreaterThan(2000);

  // Both counts are taken while the chamber is empty. Whatever the people leave behind after their
  // first return would make the second count higher.
  const kept = [1, 2].map(() => {
    setPeople([]);
    countColors();
    const { textures, geometries } = renderer().info.memory;
    setPeople(people);
    countColors();
    return { textures, geometries };
  });
  expect(kept[1]).toEqual(kept[0]);
});

/** Without a graphics card, all the hundreds of captures would take a minute. */
function bakeLittle(): void {
  // Taken before the spy replaces it, because the mock still calls the real method.
  const { bake } = LightProbeGridWebGL.prototype;
  vi.spyOn(LightProbeGridWebGL.prototype, "bake").mockImplementation(function (
    this: LightProbeGridWebGL,
    renderer,
    scene,
    options,
  ) {
    // Only the first batch bakes, and just one probe of it.
    if (options?.start === 0) bake.call(this, renderer, scene, { ...options, count: 1 });
  });
}
