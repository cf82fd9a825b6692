import { PerspectiveCamera, Quaternion, Scene, Vector3, type WebGLRenderer } from "three";
import { expect, onTestFinished, test, vi } from "vitest";
import type { RoomCompanion, RoomPerson } from "@/renderer/rooms/engine/room";
import { createRoomFaces } from "@/renderer/rooms/engine/room-faces";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildGlobe } from "./build-globe";
import { createRelief } from "./relief";
import { createSigns } from "./signs";

const [WIDTH, HEIGHT] = [1000, 800];
const ASSISTANT: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };

const CITIES = { berlin: [52.5, 13.4], sydney: [-33.9, 151.2], tokyo: [35.7, 139.7] } as const;

const livingIn = (city: keyof typeof CITIES, given: Partial<RoomPerson> = {}) => {
  const [latitude, longitude] = CITIES[city];
  return sampleRoomPerson({ id: city, place: { latitude, longitude, city }, ...given });
};

async function openGlobe(reducedMotion = false) {
  const scene = new Scene();
  const faces = createRoomFaces(document.body);
  const room = await buildGlobe({
    renderer: { getPixelRatio: () => 1, capabilities: { getMaxAnisotropy: () => 1 } } as WebGLRenderer,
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
  room.resize(WIDTH, HEIGHT, { top: 64, bottom: 124 });
  let time = 0;
  const pixelOf = (write: (point: Vector3) => boolean) => {
    const point = new Vector3();
    if (!write(point)) return undefined;
    point.project(room.camera);
    return { x: ((point.x + 1) / 2) * WIDTH, y: ((1 - point.y) / 2) * HEIGHT };
  };
  return {
    room,
    pass(seconds: number, floor: readonly string[] = []) {
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        room.frame({ time, dt: 0.05, floor, level: (id) => (floor.includes(id) ? 0.5 : 0) });
      }
    },
    labelOf: (id: string) => pixelOf((point) => room.labelAt(id, point)),
    assistant: () => pixelOf((point) => room.companionAt?.(point) ?? false),
  };
}

test("the globe turns to whoever speaks, and those behind it show no name", async () => {
  const { room, pass, labelOf } = await openGlobe();
  room.setPeople([
    livingIn("berlin", { isLocal: true }),
    livingIn("sydney"),
    sampleRoomPerson({ id: "flyer" }),
  ]);
  pass(1);
  expect(labelOf("berlin")).toBeDefined();
  expect(labelOf("flyer")).toBeDefined();

  pass(4, ["sydney"]);
  expect(labelOf("sydney")?.x).toBeCloseTo(WIDTH / 2, -1);
  expect(labelOf("berlin")).toBeUndefined();
  pass(4, ["berlin"]);
  expect(labelOf("berlin")?.x).toBeCloseTo(WIDTH / 2, -1);
  expect(labelOf("sydney")).toBeUndefined();

  // Nobody knows where this one lives: the globe goes back to the crowd, and the speaker comes to the front.
  pass(4, ["flyer"]);
  expect(labelOf("flyer")?.x).toBeGreaterThan(WIDTH / 2 + 150);
});

test("the assistant is there from the start, and later comes from the side", async () => {
  const { room, pass, assistant } = await openGlobe();
  room.setPeople([livingIn("berlin")]);
  room.setCompanion?.(ASSISTANT);
  pass(0.1);
  expect(assistant()).toBeDefined();
  room.setCompanion?.(undefined);
  pass(8);
  expect(assistant()).toBeUndefined();
  room.setCompanion?.(ASSISTANT);
  pass(0.1);
  expect(assistant()).toBeUndefined();
});

test("without motion, only who speaks changes the picture", async () => {
  const { room, pass, labelOf, assistant } = await openGlobe(true);
  room.setPeople([livingIn("berlin"), sampleRoomPerson({ id: "flyer" })]);
  room.setCompanion?.(ASSISTANT);
  pass(8);
  const before = [labelOf("berlin"), labelOf("flyer"), assistant()].map((spot) => JSON.stringify(spot));
  pass(120);
  expect([labelOf("berlin"), labelOf("flyer"), assistant()].map((spot) => JSON.stringify(spot))).toEqual(
    before,
  );
  pass(4, ["berlin"]);
  expect(JSON.stringify(labelOf("berlin"))).not.toBe(before[0]);
});

test("a new reaction cheers once, and none that somebody came with", () => {
  const faces = createRoomFaces(document.body);
  const cheer = vi.fn();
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
  const react = (id?: string) => {
    signs.setPeople([livingIn("tokyo", id === undefined ? {} : { reaction: { id, emoji: "🎉" } })]);
    signs.frame(moment);
    return cheer.mock.calls.length;
  };
  expect([react("first"), react("second"), react("second"), react(), react("third")]).toEqual([
    0, 1, 1, 1, 2,
  ]);
});
