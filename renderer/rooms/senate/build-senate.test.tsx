/*
 * Builds the senate without drawing it, lets time pass with given speakers, and checks where
 * names, speakers and the droid end up. Seats and flights are judged by the points that the room
 * reports for its labels.
 */
import { Vector3 } from "three";
import { expect, test, vi } from "vitest";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildSenate } from "./build-senate";

// It needs a graphics card.
vi.mock("./baked-light", () => ({ bakeChamberLight: async () => ({ dispose() {} }) }));

const people = (...ids: string[]) => ids.map((id) => sampleRoomPerson({ id }));

test("everybody's name stays between the call's own controls, in a narrow window too", async () => {
  const ids = Array.from({ length: 24 }, (_, index) => `person ${index}`);
  for (const [width, count] of [
    [1280, 24],
    [480, 12],
  ] as const) {
    const { room, step, labelOf } = await buildUndrawn(buildSenate, { width });
    const shown = ids.slice(0, count);
    room.setPeople(people(...shown));
    step(4, shown.slice(0, 3));
    for (const id of shown) {
      // A missing label counts as 0, 0 and so fails the very next check.
      const { x, y } = labelOf(id) ?? { x: 0, y: 0 };
      expect(x).toBeGreaterThan(20);
      expect(x).toBeLessThan(width - 20);
      expect(y).toBeGreaterThan(CALL_INSETS.top + 12);
      expect(y).toBeLessThan(800 - CALL_INSETS.bottom);
    }
  }
});

test("a speaker flies to the rostrum and back, and a newcomer takes the first free seat", async () => {
  const { room, step } = await buildUndrawn(buildSenate, { reducedMotion: true });
  const placeOf = (id: string) => {
    // A new vector for each call, as earlier places are compared with later ones.
    const point = new Vector3();
    expect(room.labelAt(id, point)).toBe(true);
    return point;
  };
  room.setPeople(people("ana", "ben"));
  step(4);
  const [ana, ben] = ["ana", "ben"].map(placeOf) as [Vector3, Vector3];
  step(4, ["ben"]);
  expect(Math.hypot(placeOf("ben").x, placeOf("ben").z)).toBeLessThan(0.1);
  // `ana` joins while `ben` still speaks, and the rostrum goes to her.
  step(4, ["ana", "ben"]);
  expect(Math.hypot(placeOf("ana").x, placeOf("ana").z)).toBeLessThan(0.1);
  expect(Math.hypot(placeOf("ben").x, placeOf("ben").z)).toBeGreaterThan(3);
  step(5);
  expect(placeOf("ben").distanceTo(ben)).toBeLessThan(0.05);

  room.setPeople(people("ben", "cem", "dana"));
  // Somebody who has left has no label, and the given point must stay as it was.
  const untouched = new Vector3(1, 2, 3);
  expect(room.labelAt("ana", untouched)).toBe(false);
  expect(untouched.toArray()).toEqual([1, 2, 3]);
  step(4);
  // The seat of `ana` is the one that became free, and `cem` comes before `dana` in the list.
  expect(placeOf("cem").distanceTo(ana)).toBeLessThan(0.05);
  expect(placeOf("dana").distanceTo(ben)).toBeGreaterThan(2);
});

test("the droid is there from the start, or flies in, and its name shows while it is in view", async () => {
  const companion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
  const { room, step } = await buildUndrawn(buildSenate);
  // If the room lacked this method, the answer would be undefined, which fails both `true` and
  // `false`.
  const isNamed = () => room.companionAt?.(new Vector3());
  room.setCompanion?.(companion);
  step(0.05);
  expect(isNamed()).toBe(true);
  room.setCompanion?.(undefined);
  step(8);
  expect(isNamed()).toBe(false);
  // By now the room has been running for a while, so the droid flies in and is not in view at
  // first.
  room.setCompanion?.(companion);
  step(0.05);
  expect(isNamed()).toBe(false);
  step(6);
  expect(isNamed()).toBe(true);
});
