/*
 * Steps the room through time without drawing and follows the stars by their labels. The tests
 * cover when stars come out, who holds which place, and how places move with the window.
 */
import { expect, test } from "vitest";
import { buildUndrawn } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildConstellation } from "./build-constellation";

const people = (...ids: string[]) => ids.map((id) => sampleRoomPerson({ id }));

test("those who are there come out one after another, and whoever joins later at once", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildConstellation);
  room.setPeople(people("ana", "ben", "cleo"));
  step(0.15);
  // The delays are 0, 0.11 and 0.22 seconds, so after 0.15 the third star is still to come.
  expect(["ana", "ben", "cleo"].map((id) => labelOf(id) !== undefined)).toEqual([true, true, false]);
  room.setPeople(people("ana", "ben", "cleo", "dan"));
  expect(labelOf("dan")).toBeDefined();
});

test("a star keeps its place until it has gone out, and then the next person gets it", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildConstellation);
  room.setPeople(people("ana", "ben"));
  step(3);
  const place = labelOf("ana");
  room.setPeople(people("ben"));
  expect(labelOf("ana")).toBeUndefined();
  // Too short for Ana's star to go out, so her place stays taken: Cleo gets another, and Ana
  // returns to her own.
  step(0.2);
  room.setPeople(people("ben", "cleo"));
  room.setPeople(people("ben", "cleo", "ana"));
  step(3);
  expect(labelOf("ana")?.x).toBeCloseTo(place?.x ?? 0, 3);
  expect(labelOf("cleo")?.x).not.toBeCloseTo(place?.x ?? 0, 0);

  room.setPeople(people("ben", "cleo"));
  // Long enough for the star to go out, which frees the lowest place for Dan.
  step(3);
  room.setPeople(people("ben", "cleo", "dan"));
  step(3);
  expect(labelOf("dan")?.x).toBeCloseTo(place?.x ?? 0, 3);
});

test("stars glide to their new places with the window", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildConstellation);
  room.setPeople(people("ana"));
  step(3);
  const before = labelOf("ana");
  room.resize(640, 800, { top: 64, bottom: 124 });
  // The camera narrows at once while the star still stands where it was, so its label shows twice
  // as far to the right until later frames bring it back.
  expect(labelOf("ana")?.x).toBeCloseTo((before?.x ?? 0) * 2, 0);
  step(5);
  expect(labelOf("ana")?.x).toBeLessThan(1280);
});
