/*
 * Builds the real city through `drawRoom` and checks three things: a whole call that ends with
 * nothing left on the GPU, a city that goes on although a feature fails, and builds that break off
 * halfway. Logged errors are collected in `errors`, which the first two tests compare with exactly
 * what they expect.
 */
import { type Scene, Vector3 } from "three";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import type { Room, RoomBuilder, RoomBuildOptions, RoomPerson } from "@/renderer/rooms/engine/room";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildCity } from "./build-city";
import { CITY_BOUNDS } from "./city-places";
import cityUrl from "./files/city.glb?url";

const errors: string[] = [];

beforeEach(() => {
  errors.length = 0;
  configureLogging({ sinks: [{ write: ({ message }) => errors.push(message) }], minimumLevel: "error" });
  // Registered before each test, so the console sink and the real `fetch` come back even when a
  // test fails.
  onTestFinished(() => {
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    vi.restoreAllMocks();
  });
});

test("the whole city lives through a call, asks for its map alone, and leaves nothing", async () => {
  const fetching = vi.spyOn(globalThis, "fetch");
  const ids = Array.from({ length: 6 }, (_, place) => `person-${place}`);
  const peopleOf = (change: (place: number) => Partial<RoomPerson>) =>
    ids.map((id, place) => sampleRoomPerson({ id, ...change(place) }));
  const listening = peopleOf(() => ({}));
  let scene: Scene | undefined;
  let leave = () => {};
  const build: RoomBuilder = async (options) => {
    scene = options.scene;
    const room = await buildCity(options);
    leave = room.dispose;
    // The room is handed on with an empty `dispose`, so that the city is released only when the
    // test calls `leave` and the counters can be read right after.
    return { ...room, dispose() {} };
  };
  const companion = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  const room = await drawRoom(build, { people: listening, companion });
  expect(fetching.mock.calls.map(([address]) => address)).toEqual([cityUrl]);

  const reaction = (place: number) => ({ id: `reaction-${place}`, emoji: "🎉" });
  // Everybody reacts in the same moment and one person also raises a hand, so that these effects
  // have to run side by side.
  room.setPeople(peopleOf((place) => ({ reaction: reaction(place), isHandRaised: place === 1 })));
  room.step(3);
  room.setPeople(peopleOf(() => ({ isSpeaking: true })));
  room.step(8);
  // Four of the six leave before the long jump, which covers cars going away as well as half an
  // hour passing.
  room.setPeople(listening.slice(0, 2));
  room.jump(30 * 60);
  room.step(70);
  expect(room.countColors()).toBeGreaterThan(50);
  expect(errors).toEqual([]);

  const { memory } = room.renderer().info;
  // Makes sure that there was something to release, or the zeros below would prove nothing.
  // `memory` is the renderer's live counter object, so it shows the new counts after `leave`.
  expect(memory.textures).toBeGreaterThan(20);
  leave();
  expect(scene?.children).toEqual([]);
  expect(memory).toEqual({ geometries: 0, textures: 0 });
});

test("a city without one of its features goes on, hides names out of sight, and asks to be built again for a new context", async () => {
  const fail = () => {
    throw new Error("It has no wheel");
  };
  const frame = vi.fn();
  const reopen = vi.fn();
  let city: Room | undefined;
  const build: RoomBuilder = async (options) => {
    // The first feature throws while being built and the second only records its frames, which
    // shows that one failure does not stop the next.
    city = await buildCity({ ...options, reopen }, [{ build: fail }, { build: () => ({ frame }) }]);
    return city;
  };
  const people = ["ana", "bo"].map((id) => sampleRoomPerson({ id, isSpeaking: id === "ana" }));
  const { step, renderer } = await drawRoom(build, { people, seconds: 10, width: 800, height: 600 });
  expect(errors).toEqual(["The city's feature 0 could not be built"]);
  expect(frame).toHaveBeenCalled();

  const point = new Vector3();
  // `labelAt` has to answer false both for a person of the call whose name is not to be shown and
  // for an id that nobody has.
  expect(["ana", "bo", "stranger"].map((id) => city?.labelAt(id, point))).toEqual([true, false, false]);

  step();
  renderer().domElement.dispatchEvent(new Event("webglcontextrestored"));
  expect(reopen).toHaveBeenCalledTimes(1);
});

/**
 * Each key is a part of the message that the build has to reject with, and also names its test.
 */
const FAILURES: Readonly<Record<string, (options: RoomBuildOptions) => Promise<Room>>> = {
  "did not load: 404": async (options) => {
    vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response("", { status: 404 }));
    return buildCity(options, []);
  },
  "typed array length": async (options) => {
    // The whole map is fetched before `fetch` is replaced; the other way round, this line would
    // get the mocked answer.
    const map = await (await fetch(cityUrl)).blob();
    vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response(map.slice(0, map.size / 2)));
    return buildCity(options, []);
  },
  "at most 4 areas clear of fog": (options) =>
    buildCity(options, [{ clearOfFog: Array(5).fill(CITY_BOUNDS), build() {} }]),
  "The call is over": (options) => {
    const leaving = new AbortController();
    // Aborts from within a feature's own painting, when the build is already under way, so parts
    // made earlier have to be released.
    const paint = () => leaving.abort(new Error("The call is over"));
    return buildCity({ ...options, signal: leaving.signal }, [{ paint, build() {} }]);
  },
};

test.each(Object.entries(FAILURES))(
  "a city that fails with “%s” leaves nothing behind",
  async (error, build) => {
    let scene: Scene | undefined;
    const opening = drawRoom((options) => {
      scene = options.scene;
      return build(options);
    });
    await expect(opening).rejects.toThrow(error);
    expect(scene?.children).toEqual([]);
    expect(document.querySelector("canvas")).toBeNull();
  },
);
