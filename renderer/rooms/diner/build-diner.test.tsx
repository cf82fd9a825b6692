/*
 * Runs the room without drawing it, stepping its clock by hand and reading where names land on the
 * screen. That covers the framing, the change of seats, the removal of those who left, and the
 * moth's coming and going.
 */
import { Vector2, Vector3 } from "three";
import { expect, test } from "vitest";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildDiner } from "./build-diner";

const people = (...ids: string[]): RoomPerson[] => ids.map((id) => sampleRoomPerson({ id }));
const guests = (count: number) => Array.from({ length: count }, (_, index) => `guest-${index}`);

// 480 × 800 is the one case higher than wide, which takes the narrow seating.
test.each([
  [1, 1280, 800],
  [24, 1280, 800],
  [5, 480, 800],
  [12, 2200, 900],
])("all %i names are in view at %i × %i", async (count, width, height) => {
  const { room, step, labelOf } = await buildUndrawn(buildDiner, { width, height });
  const ids = guests(count);
  room.setPeople(people(...ids));
  step(2);
  for (const id of ids) {
    const { x = 0, y = 0 } = labelOf(id) ?? {};
    expect(x).toBeGreaterThan(0);
    expect(x).toBeLessThan(width);
    expect(y).toBeGreaterThan(CALL_INSETS.top);
    expect(y).toBeLessThan(height - CALL_INSETS.bottom);
  }
});

test("raccoons change seats with the list, and who leaves loses their name first", async () => {
  const { room, scene, step, labelOf } = await buildUndrawn(buildDiner);
  const [ana, ben] = ["ana", "ben"];
  room.setPeople(people(ana, ben));
  step(2);
  // A copy, because scene.children is changed in place.
  const everybody = [...scene.children];
  const left = labelOf(ana)?.x ?? 0;
  expect(labelOf(ben)?.x).toBeGreaterThan(left);
  room.setPeople(people(ben, ana));
  step(3);
  // Changing places moves the same raccoons; none is built anew.
  expect(scene.children).toEqual(everybody);
  expect(labelOf(ana)?.x).toBeGreaterThan(labelOf(ben)?.x ?? 0);

  room.setPeople(people(ana));
  // The name goes at once, since the room forgets the person in setPeople, while the body stays in
  // the scene until it has left, between half a second and a second later.
  expect(labelOf(ben)).toBeUndefined();
  step(0.5);
  expect(scene.children).toHaveLength(everybody.length);
  step(0.5);
  expect(scene.children).toHaveLength(everybody.length - 1);
});

test("a crowd stays in its rows when one drops out, and sits at once when the window changes its shape", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildDiner, { reducedMotion: true });
  const crowd = guests(13);
  const spots = () => crowd.slice(0, 12).map((id) => new Vector2().copy(labelOf(id) ?? { x: 0, y: 0 }));
  const farthest = (before: readonly Vector2[]) =>
    Math.max(...spots().map((spot, index) => spot.distanceTo(before[index] as Vector2)));
  room.setPeople(people(...crowd));
  step(3);
  const among13 = spots();
  // 12 is more than 0.8 × 13 = 10.4, so the plan for 13 seats is kept and nobody has to move far.
  room.setPeople(people(...crowd.slice(0, 12)));
  step(3);
  expect(farthest(among13)).toBeLessThan(15);

  // 780 is less than 800, so this also switches to the narrow seating. One short step has to be
  // enough to arrive; the three seconds after it may change little.
  room.resize(780, 800, CALL_INSETS);
  step(0.05);
  const atOnce = spots();
  step(3);
  expect(farthest(atOnce)).toBeLessThan(15);
});

test.each([false, true])(
  "the moth comes to the sign and goes, with reduced motion: %s",
  async (reducedMotion) => {
    const { room, step } = await buildUndrawn(buildDiner, { reducedMotion });
    const point = new Vector3();
    const isThere = () => room.companionAt?.(point);
    const moth = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
    room.setPeople(people("ana"));
    room.setCompanion?.(moth);
    step(1);
    expect(isThere()).toBe(false);
    // It needs more than one second to arrive and is there by 3.5.
    step(2.5);
    expect(isThere()).toBe(true);
    // It sits on the sign's upper edge while it is silenced.
    room.setCompanion?.({ ...moth, isSilenced: true });
    step(6);
    expect(isThere()).toBe(true);
    // The last call of isThere has written the moth's place into point.
    expect(point.distanceTo(new Vector3(0.8, 2.342, -1.86))).toBeLessThan(0.02);
    room.setCompanion?.(undefined);
    step(0.1);
    expect(isThere()).toBe(false);
  },
);
