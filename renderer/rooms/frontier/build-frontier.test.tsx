import { Scene, Vector3, type WebGLRenderer } from "three";
import { expect, onTestFinished, test } from "vitest";
import type { Room, RoomCompanion, RoomPerson } from "@/renderer/rooms/engine/room";
import { createRoomFaces } from "@/renderer/rooms/engine/room-faces";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildFrontier } from "./build-frontier";

const [WIDTH, HEIGHT] = [1281, 801];
const INSETS = { top: 64, bottom: 124 };

const people = (...ids: string[]): RoomPerson[] => ids.map((id) => sampleRoomPerson({ id }));

async function openFrontier(reducedMotion = false) {
  const scene = new Scene();
  const faces = createRoomFaces(document.body);
  const room = await buildFrontier({
    renderer: {} as WebGLRenderer,
    scene,
    reducedMotion,
    faces,
    reopen() {},
    signal: new AbortController().signal,
  });
  onTestFinished(() => {
    room.dispose();
    expect(scene.children).toEqual([]);
    faces.dispose();
  });
  room.resize(WIDTH, HEIGHT, INSETS);
  let time = 0;
  return {
    room,
    ride(seconds: number, floor: readonly string[] = []) {
      for (let left = seconds; left > 0; left -= 0.05) {
        time += 0.05;
        room.frame({ time, dt: 0.05, floor, level: () => 0.5 });
      }
    },
  };
}

/** Where somebody's name belongs, in CSS pixels from the left and from the top. */
function labelOf({ camera, labelAt }: Room, id: string): { x: number; y: number } | undefined {
  const point = new Vector3();
  if (!labelAt(id, point)) return undefined;
  camera.updateMatrixWorld();
  point.project(camera);
  return { x: ((point.x + 1) / 2) * WIDTH, y: ((1 - point.y) / 2) * HEIGHT };
}

const leftToRight = (room: Room, ids: readonly string[]) =>
  ids.toSorted((a, b) => (labelOf(room, a)?.x ?? 0) - (labelOf(room, b)?.x ?? 0));

test("whoever speaks rides to the head of the herd, and back", async () => {
  const { room, ride } = await openFrontier();
  const ids = ["ana", "ben", "cleo", "dan"];
  room.setPeople(people(...ids));
  ride(1);
  expect(leftToRight(room, ids)).toEqual(["dan", "cleo", "ben", "ana"]);
  ride(10, ["dan"]);
  expect(leftToRight(room, ids)).toEqual(["cleo", "ben", "ana", "dan"]);
  ride(30);
  expect(leftToRight(room, ids)).toEqual(["dan", "cleo", "ben", "ana"]);
  for (const id of ids) {
    const { y = 0 } = labelOf(room, id) ?? {};
    expect(y).toBeGreaterThan(INSETS.top);
    expect(y).toBeLessThan(HEIGHT - INSETS.bottom);
  }
});

test("people join from the left, and ride off when they leave", async () => {
  const { room, ride } = await openFrontier();
  room.setPeople(people("ana"));
  ride(1);
  room.setPeople(people("ana", "ben"));
  ride(0.05);
  expect(labelOf(room, "ben")?.x).toBeLessThan(0);
  ride(12);
  const place = labelOf(room, "ben");
  expect(place?.x).toBeGreaterThan(400);

  room.setPeople(people("ana"));
  expect(labelOf(room, "ben")).toBeUndefined();
  ride(1);
  room.setPeople(people("ana", "ben"));
  // They are still in sight, and turn back.
  expect(labelOf(room, "ben")?.x).toBeGreaterThan(place?.x ?? 0);
});

test("without motion everybody keeps their place", async () => {
  const { room, ride } = await openFrontier(true);
  room.setPeople(people("ana", "ben"));
  ride(1);
  const places = ["ana", "ben"].map((id) => labelOf(room, id));
  ride(20);
  expect(["ana", "ben"].map((id) => labelOf(room, id))).toEqual(places);
});

test("people who come before the room has its size stand in their places", async () => {
  const { room, ride } = await openFrontier();
  room.resize(1, 1, INSETS);
  room.setPeople(people("ana", "ben"));
  room.resize(WIDTH, HEIGHT, INSETS);
  ride(0.05);
  const place = labelOf(room, "ana");
  ride(5);
  expect(labelOf(room, "ana")).toEqual(place);
});

test("the assistant trots below the herd, and stays behind when it goes", async () => {
  const { room, ride } = await openFrontier();
  const assistant: RoomCompanion = {
    id: "assistant",
    isSpeaking: false,
    isWorking: false,
    isSilenced: false,
  };
  const point = new Vector3();
  const isThere = () => room.companionAt?.(point);
  room.setPeople(people("ana"));
  ride(0.05);
  expect(isThere()).toBe(false);
  room.setCompanion?.(assistant);
  ride(0.05);
  expect(isThere()).toBe(true);
  expect(point.x).toBeCloseTo(WIDTH / 4, -1);
  room.setCompanion?.(undefined);
  ride(40);
  expect(isThere()).toBe(false);
  room.setCompanion?.(assistant);
  ride(0.05);
  // It comes from the left this time.
  expect(isThere()).toBe(false);
  ride(20);
  expect(isThere()).toBe(true);
});
