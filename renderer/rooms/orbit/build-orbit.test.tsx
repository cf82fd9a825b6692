import { Vector3 } from "three";
import { expect, test } from "vitest";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildOrbit } from "./build-orbit";

const CAT = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };

/** How high the name of whoever speaks is. */
const NAME_HEIGHT = 26;

const people = (...ids: string[]): RoomPerson[] => ids.map((id) => sampleRoomPerson({ id }));

test("everybody's name stays between the call's own controls, however many there are", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildOrbit, { reducedMotion: true });
  for (const count of [1, 3, 4, 13, 24]) {
    const ids = Array.from({ length: count }, (_, index) => `person ${index}`);
    room.setPeople(people(...ids));
    step(6, ids.slice(0, 1));
    for (const id of ids) {
      const { x, y } = labelOf(id) ?? { x: 0, y: 0 };
      expect(x).toBeGreaterThan(0);
      expect(x).toBeLessThan(1280);
      expect(y).toBeGreaterThan(CALL_INSETS.top + NAME_HEIGHT);
      expect(y).toBeLessThan(800 - CALL_INSETS.bottom);
    }
  }
});

test("who leaves is gone at once, and the others glide to their new places", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildOrbit, { reducedMotion: true });
  room.setPeople(people("ana", "ben", "cleo"));
  step(1);
  const before = labelOf("cleo")?.x ?? 0;
  room.setPeople(people("ben", "cleo"));
  expect(room.labelAt("ana", new Vector3())).toBe(false);
  expect(labelOf("cleo")?.x).toBeCloseTo(before, 0);
  step(6);
  expect(labelOf("cleo")?.x).toBeLessThan(before - 50);
  // Nothing sways, so the name is where the place is.
  expect(room.camera.position.length()).toBe(0);
});

test("whoever drops out of a crowd leaves their place free, until several have", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildOrbit, { reducedMotion: true });
  const crowd = Array.from({ length: 13 }, (_, index) => `person ${index}`);
  const xAmong = (count: number) => {
    room.setPeople(people(...crowd.slice(0, count)));
    step(6);
    return labelOf("person 8")?.x ?? 0;
  };
  const before = xAmong(13);
  expect(Math.abs(xAmong(12) - before)).toBeLessThan(5);
  for (const others of [[], ["new"], ["new", "newer"]]) {
    room.setPeople(people(...crowd.slice(1), ...others));
    step(6);
    expect(Math.abs((labelOf("person 8")?.x ?? 0) - before)).toBeLessThan(5);
  }
  expect(Math.abs(xAmong(10) - before)).toBeGreaterThan(50);
});

test("people who come before the room has its size float in their places", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildOrbit, { reducedMotion: true });
  room.resize(1, 1, CALL_INSETS);
  room.setPeople(people("ana", "ben"));
  room.resize(1280, 800, CALL_INSETS);
  step(0.05);
  const before = labelOf("ana") ?? { x: 0, y: 0 };
  step(5);
  const after = labelOf("ana") ?? { x: 0, y: 0 };
  // They still turn toward the camera.
  expect(Math.hypot(after.x - before.x, after.y - before.y)).toBeLessThan(20);
});

test("a raised hand goes up, and down again", async () => {
  const { room, scene, step } = await buildUndrawn(buildOrbit, { reducedMotion: true });
  const heightOf = (name: string) => scene.getObjectByName(name)?.getWorldPosition(new Vector3()).y ?? 0;
  room.setPeople([sampleRoomPerson({ id: "ana", isHandRaised: true })]);
  step(3);
  const raised = heightOf("ForearmL") - heightOf("ForearmR");
  room.setPeople(people("ana"));
  step(3);
  expect(raised - (heightOf("ForearmL") - heightOf("ForearmR"))).toBeGreaterThan(0.4);
});

test("the assistant's name shows once the cat has arrived, and until it leaves", async () => {
  const { room, step } = await buildUndrawn(buildOrbit);
  const isNamed = () => room.companionAt?.(new Vector3());
  step(1);
  expect(isNamed()).toBe(false);
  room.setCompanion?.(CAT);
  step(0.2);
  expect(isNamed()).toBe(false);
  step(5);
  expect(isNamed()).toBe(true);
  room.setCompanion?.(undefined);
  expect(isNamed()).toBe(false);
  step(1);
  // It turns back when it is asked for again.
  room.setCompanion?.(CAT);
  step(2);
  expect(isNamed()).toBe(true);
});
