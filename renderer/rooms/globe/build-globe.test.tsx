/*
 * Steps the room through time without drawing it, and judges it by where names and the assistant
 * end up on the screen. The last test leaves the room out and drives the signs directly, because
 * it counts calls. The picture's middle is taken as 640 across and 400 down in the wide window.
 */
import { PerspectiveCamera, Quaternion, Scene, Vector3 } from "three";
import { expect, onTestFinished, test, vi } from "vitest";
import type { RoomCompanion, RoomPerson } from "@/renderer/rooms/engine/room";
import { createRoomFaces } from "@/renderer/rooms/engine/room-faces";
import { buildUndrawn } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildGlobe } from "./build-globe";
import { createRelief } from "./relief";
import { createSigns } from "./signs";

const ASSISTANT: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };

const CITIES = { berlin: [52.5, 13.4], sydney: [-33.9, 151.2], tokyo: [35.7, 139.7] } as const;

/**
 * `given` is spread last, so a test can put a second person with another id into the same city.
 */
const livingIn = (city: keyof typeof CITIES, given: Partial<RoomPerson> = {}) => {
  const [latitude, longitude] = CITIES[city];
  return sampleRoomPerson({ id: city, place: { latitude, longitude, city }, ...given });
};

test("the globe turns to whoever speaks, and those behind it look out from its edge", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildGlobe);
  room.setPeople([
    livingIn("berlin", { isLocal: true }),
    livingIn("sydney"),
    sampleRoomPerson({ id: "flyer" }),
  ]);
  step(1);
  expect(labelOf("berlin")).toBeDefined();
  expect(labelOf("flyer")).toBeDefined();

  step(4, ["sydney"]);
  // A precision of -1 allows less than 5 pixels of difference, so the speaker has to stand nearly
  // in the middle.
  expect(labelOf("sydney")?.x).toBeCloseTo(640, -1);
  // A missing label counts as 0, 0, which is far from the middle; so the labels are first checked
  // to be there.
  const fromMiddle = (id: string) => Math.hypot((labelOf(id)?.x ?? 0) - 640, (labelOf(id)?.y ?? 0) - 400);
  // The globe is 220 pixels wide to each side.
  expect(fromMiddle("berlin")).toBeGreaterThan(220);
  step(4, ["berlin"]);
  expect(labelOf("berlin")?.x).toBeCloseTo(640, -1);
  expect(fromMiddle("sydney")).toBeGreaterThan(220);

  // Nobody knows where this one lives: the globe goes back to the crowd, and the speaker comes to the front.
  step(4, ["flyer"]);
  expect(labelOf("flyer")?.x).toBeGreaterThan(790);
});

test("neighbours don’t hide each other on the small globe of a narrow window", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildGlobe, { width: 480 });
  // Two people share one place exactly, so only the signs' own spreading can part them.
  room.setPeople([
    livingIn("berlin", { isLocal: true }),
    livingIn("berlin", { id: "neighbour" }),
    livingIn("tokyo"),
  ]);
  step(3);
  const [one, other] = [labelOf("berlin"), labelOf("neighbour")];
  if (!one || !other) throw new Error("A neighbour has no name");
  // A face is some 35 pixels wide.
  expect(Math.hypot(one.x - other.x, one.y - other.y)).toBeGreaterThan(35);
});

test("the assistant is there from the start, and later comes from the side", async () => {
  const { room, step } = await buildUndrawn(buildGlobe);
  const isThere = () => room.companionAt?.(new Vector3());
  room.setPeople([livingIn("berlin")]);
  room.setCompanion?.(ASSISTANT);
  step(0.1);
  expect(isThere()).toBe(true);
  room.setCompanion?.(undefined);
  // Eight seconds leave the assistant time to go out of sight before it is called back.
  step(8);
  expect(isThere()).toBe(false);
  room.setCompanion?.(ASSISTANT);
  step(0.1);
  // Called back, it is not there after the same 0.1 seconds that were enough at the start, because
  // it has to travel in first.
  expect(isThere()).toBe(false);
});

test("without motion, only who speaks changes the picture", async () => {
  const { room, step, labelOf } = await buildUndrawn(buildGlobe, { reducedMotion: true });
  const satellite = new Vector3();
  // The spots are turned into text at once, since `companionAt` writes into the same vector at
  // each call and a kept reference would change with it.
  const spots = () => {
    room.companionAt?.(satellite);
    return JSON.stringify([labelOf("berlin"), labelOf("flyer"), satellite]);
  };
  room.setPeople([livingIn("berlin"), sampleRoomPerson({ id: "flyer" })]);
  room.setCompanion?.(ASSISTANT);
  // The springs come to rest in these eight seconds; otherwise the two minutes that follow would
  // still show them settling.
  step(8);
  const before = spots();
  step(120);
  expect(spots()).toBe(before);
  step(4, ["berlin"]);
  expect(spots()).not.toBe(before);
});

test("a reaction cheers once", () => {
  const faces = createRoomFaces(document.body);
  const cheer = vi.fn();
  // One pixel of relief is enough here, as the heights play no part in counting cheers.
  const relief = createRelief({ data: new Uint8ClampedArray(4), width: 1, height: 1 });
  const signs = createSigns(new Scene(), faces, relief, false, cheer);
  onTestFinished(() => {
    signs.dispose();
    faces.dispose();
  });
  const moment = {
    time: 1,
    dt: 0.05,
    floor: [],
    level: () => 0,
    turn: new Quaternion(),
    spin: new Vector3(),
    camera: new PerspectiveCamera(),
    daylight: new Vector3(1, 0, 0),
  };
  signs.setPeople([livingIn("tokyo")]);
  // The count runs on over the calls, so a number that stays the same means that the frame brought
  // no new cheer.
  const cheersAfter = (...reacted: string[]) => {
    signs.frame({ ...moment, reacted });
    return cheer.mock.calls.length;
  };
  // The four frames run from left to right: nobody reacts, Tokyo does, nobody does, and then
  // somebody who is not in the room, which adds nothing.
  expect([cheersAfter(), cheersAfter("tokyo"), cheersAfter(), cheersAfter("somebody")]).toEqual([0, 1, 1, 1]);
});
