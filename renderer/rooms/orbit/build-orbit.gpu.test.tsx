import { expect, test } from "vitest";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildOrbit } from "./build-orbit";

test("the crew, the cat and what passes by are drawn, and who leaves takes their drawing along", async () => {
  const crew = ["ana", "ben", "cem"].map((id) => sampleRoomPerson({ id }));
  const { countColors, jump, setPeople, renderer } = await drawRoom(buildOrbit, {
    people: crew.map((person) => ({ ...person, isHandRaised: true })),
    companion: { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false },
    seconds: 1,
  });
  // The station is out by then, and a minute later the wrench.
  for (const seconds of [60, 60]) {
    jump(seconds);
    expect(countColors()).toBeGreaterThan(300);
  }

  const kept = [1, 2].map(() => {
    setPeople([]);
    countColors();
    const { textures, geometries } = renderer().info.memory;
    setPeople(crew);
    countColors();
    return { textures, geometries };
  });
  expect(kept[1]).toEqual(kept[0]);
});
