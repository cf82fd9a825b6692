/*
 * Checks how the room changes over time without drawing it: places, wires, comings and goings, and
 * the companion's bat. The tests set people or the companion, move time on with step, and then
 * read label points, line vertices, scene children or the bat's spot. The steps in between matter,
 * since figures are removed and the bat moves only within a frame.
 */
import { type LineSegments, type Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildHalloween } from "./build-halloween";

const people = (...ids: string[]): RoomPerson[] => ids.map((id) => sampleRoomPerson({ id }));

test("the same group stands the same way, however it is listed, and all names are in view", async () => {
  const ids = Array.from({ length: 12 }, (_, index) => `guest-${index}`);
  const placesOf = async (list: readonly string[]) => {
    const { room, step, labelOf } = await buildUndrawn(buildHalloween, { reducedMotion: true });
    room.setPeople(people(...list));
    step(0.1);
    return ids.map((id) => labelOf(id));
  };
  const places = await placesOf(ids);
  // The reversed list gets a room of its own, because only an empty room sorts its people by key;
  // in a filled one, those already standing would count too.
  expect(await placesOf(ids.toReversed())).toEqual(places);
  for (const place of places) {
    expect(place?.x).toBeGreaterThan(0);
    expect(place?.x).toBeLessThan(1280);
    expect(place?.y).toBeGreaterThan(CALL_INSETS.top);
    expect(place?.y).toBeLessThan(800 - CALL_INSETS.bottom);
  }
});

test("the village's wires follow their poles when the call gets wider", async () => {
  const wiresOf = (scene: Scene) => {
    const ends: number[] = [];
    scene.traverse((object) => {
      if ((object as LineSegments).isLineSegments)
        ends.push(...(object as LineSegments).geometry.getAttribute("position").array);
    });
    return ends.map((end) => end.toFixed(2));
  };
  const [grown, wide] = [
    await buildUndrawn(buildHalloween, { width: 1124, reducedMotion: true }),
    await buildUndrawn(buildHalloween, { width: 1343, reducedMotion: true }),
  ];
  for (const { room, step } of [grown, wide]) {
    room.setPeople(people("ana", "ben", "cleo"));
    step(1);
  }
  const before = wiresOf(grown.scene);
  grown.room.resize(1343, 800, CALL_INSETS);
  // Both rooms are stepped by the same 1 and 10, so time cannot be what sets their wires apart.
  grown.step(10);
  wide.step(10);
  expect(wiresOf(grown.scene)).toEqual(wiresOf(wide.scene));
  expect(wiresOf(grown.scene)).not.toEqual(before);
});

test("whoever comes back before they are gone is still there, and later comes anew", async () => {
  const { room, scene, step, labelOf } = await buildUndrawn(buildHalloween);
  room.setPeople(people("ana"));
  step(1);
  const alone = scene.children.length;
  room.setPeople(people("ana", "ben"));
  step(2);
  const [, , ...rest] = scene.children;
  // A new figure's root is added to the scene last, so the last child is ben.
  const ben = rest.at(-1);
  room.setPeople(people("ana"));
  expect(labelOf("ben")).toBeUndefined();
  step(0.1);
  room.setPeople(people("ana", "ben"));
  // After 0.1 ben is still leaving, so setPeople finds the old figure and calls it back instead of
  // making another.
  expect(scene.children.at(-1)).toBe(ben);
  expect(labelOf("ben")).toBeDefined();

  room.setPeople(people("ana"));
  step(2);
  expect(scene.children).toHaveLength(alone);
  room.setPeople(people("ana", "ben"));
  expect(scene.children.at(-1)).not.toBe(ben);
});

test("the assistant's bat has a place once it hangs, and flies off with the assistant", async () => {
  const { room, step } = await buildUndrawn(buildHalloween);
  const point = new Vector3();
  const isThere = () => room.companionAt?.(point);
  room.setPeople(people("ana"));
  room.setCompanion?.({ id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false });
  step(1);
  expect(isThere()).toBe(false);
  step(12);
  expect(isThere()).toBe(true);
  const hanging = point.clone();
  room.setCompanion?.({ id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false });
  step(3);
  expect(isThere()).toBe(true);
  // The bat hangs 0.1 below the roost and hovers at (0.3, -0.2, 0.3) from it, so the two spots lie
  // about 0.44 apart.
  expect(point.distanceTo(hanging)).toBeGreaterThan(0.2);
  room.setCompanion?.(undefined);
  // One frame is enough: it turns the missing companion into a departure, which clears the arrival
  // long before the bat is out of sight.
  step(0.1);
  expect(isThere()).toBe(false);
});
