/*
 * Tests how the room behaves over time without drawing it, through the positions of names and
 * companion that it reports. `step` lets a number of seconds pass, with the ids of those who speak
 * as an optional second argument. Most tests let the riders settle, change who is there, who
 * speaks or the size of the window, and compare places before and after.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import type { RoomCompanion, RoomPerson } from "@/renderer/rooms/engine/room";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildFrontier } from "./build-frontier";

// An odd size, which the grid of large pixels covers with more than itself.
const SIZE = { width: 1281, height: 801 };

const people = (...ids: string[]): RoomPerson[] => ids.map((id) => sampleRoomPerson({ id }));

test("whoever speaks rides to the head of the herd, and back", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildFrontier, SIZE);
  const ids = ["ana", "ben", "cleo", "dan"];
  const leftToRight = () => ids.toSorted((a, b) => (labelOf(a)?.x ?? 0) - (labelOf(b)?.x ?? 0));
  room.setPeople(people(...ids));
  step(1);
  // Whoever is first in the list rides at the front, which is on the right.
  expect(leftToRight()).toEqual(["dan", "cleo", "ben", "ana"]);
  step(10, ["dan"]);
  expect(leftToRight()).toEqual(["cleo", "ben", "ana", "dan"]);
  step(30);
  expect(leftToRight()).toEqual(["dan", "cleo", "ben", "ana"]);
  for (const id of ids) {
    // A missing label would count as 0 and fail the check, as the name has to lie between the
    // insets of the call.
    const { y = 0 } = labelOf(id) ?? {};
    expect(y).toBeGreaterThan(CALL_INSETS.top);
    expect(y).toBeLessThan(SIZE.height - CALL_INSETS.bottom);
  }
});

test("in a window of another size everybody has their place at once", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildFrontier, SIZE);
  const ids = Array.from({ length: 12 }, (_, index) => `person ${index}`);
  room.setPeople(people(...ids));
  room.setCompanion?.({ id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false });
  step(10, ["person 5"]);
  // Another number of columns makes the herd and the companion jump to their places instead of
  // riding there.
  room.resize(480, 800, CALL_INSETS);
  step(0.05, ["person 5"]);
  expect(room.companionAt?.(new Vector3())).toBe(true);
  const places = () => ids.map((id) => labelOf(id)?.x ?? 0);
  const before = places();
  step(20, ["person 5"]);
  const moved = places().map((x, index) => Math.abs(x - (before[index] ?? 0)));
  // In 20 more seconds people may shift a little, but nobody may still be on the way.
  expect(Math.max(...moved)).toBeLessThan(10);
});

test("on the way to the head of the herd, nobody rides through another", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildFrontier, SIZE);
  room.setPeople(people("ana", "ben", "cleo", "dan"));
  step(1);
  // The distance in height to the nearest rider who is less than 12 pixels away sideways. With
  // nobody beside, `Math.min` of nothing gives infinity, which leaves `least` as it is.
  const closest = (rider: string) => {
    const at = labelOf(rider);
    const beside = ["ana", "ben", "cleo", "dan"]
      .filter((id) => id !== rider)
      .map((id) => labelOf(id))
      .filter((other) => Math.abs((other?.x ?? 0) - (at?.x ?? 0)) < 12);
    return Math.min(...beside.map((other) => Math.abs((other?.y ?? 0) - (at?.y ?? 0))));
  };
  let least = Number.POSITIVE_INFINITY;
  for (const floor of [["dan"], []]) {
    // 300 steps of 0.05 seconds, 15 seconds for the way to the front and 15 for the way back.
    // Small steps are needed to catch the moment of passing.
    for (let left = 15 * 20; left > 0; left--) {
      step(0.05, floor);
      least = Math.min(least, closest("dan"));
    }
  }
  // As many rows lie between them as between two lanes, or half as many.
  expect(least).toBeGreaterThan(9);
  // Shows that somebody was passed at all, as `least` would otherwise still be infinite.
  expect(least).toBeLessThan(30);
});

test("people join from the left, and ride off when they leave", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildFrontier, SIZE);
  room.setPeople(people("ana"));
  step(1);
  room.setPeople(people("ana", "ben"));
  step(0.05);
  expect(labelOf("ben")?.x).toBeLessThan(0);
  step(12);
  const place = labelOf("ben");
  expect(place?.x).toBeGreaterThan(400);

  room.setPeople(people("ana"));
  // The name goes at once, even while the rider is still riding off.
  expect(labelOf("ben")).toBeUndefined();
  step(1);
  room.setPeople(people("ana", "ben"));
  // They are still in sight, and turn back.
  expect(labelOf("ben")?.x).toBeGreaterThan(place?.x ?? 0);
});

test("without motion whoever leaves is gone at once", async () => {
  const leftAfterOneStep = async (reducedMotion: boolean) => {
    const { room, scene, step } = await buildUndrawn(buildFrontier, { ...SIZE, reducedMotion });
    room.setPeople(people("ana"));
    // Riders have objects of their own in the scene, so the number of its children tells whether
    // one who left is still being drawn.
    const alone = scene.children.length;
    room.setPeople(people("ana", "ben"));
    room.setPeople(people("ana"));
    step(0.05);
    return scene.children.length - alone;
  };
  expect(await leftAfterOneStep(true)).toBe(0);
  expect(await leftAfterOneStep(false)).toBeGreaterThan(0);
});

test("people who come before the room has its size stand in their places", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildFrontier, SIZE);
  // A room of one pixel stands for the time before the layout is known. The places worked out for
  // it must not become the start of a long ride.
  room.resize(1, 1, CALL_INSETS);
  room.setPeople(people("ana", "ben"));
  room.resize(SIZE.width, SIZE.height, CALL_INSETS);
  step(0.05);
  const place = labelOf("ana");
  step(5);
  // Exactly equal: after the first step nobody moves any more.
  expect(labelOf("ana")).toEqual(place);
});

test("the assistant trots below the herd, and stays behind when it goes", async () => {
  const { room, step } = await buildUndrawn(buildFrontier, SIZE);
  const assistant: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
  const point = new Vector3();
  const isThere = () => room.companionAt?.(point);
  room.setPeople(people("ana"));
  step(0.05);
  expect(isThere()).toBe(false);
  room.setCompanion?.(assistant);
  step(0.05);
  expect(isThere()).toBe(true);
  // A precision of -1 allows a difference of less than 5 pixels.
  expect(point.x).toBeCloseTo(SIZE.width / 4, -1);
  room.setCompanion?.(undefined);
  // Long enough to drop back out of view, from where `companionAt` reports nothing.
  step(40);
  expect(isThere()).toBe(false);
  room.setCompanion?.(assistant);
  step(0.05);
  // It comes from the left this time.
  expect(isThere()).toBe(false);
  // Time to catch up with the herd from beyond the left edge.
  step(20);
  expect(isThere()).toBe(true);
});
