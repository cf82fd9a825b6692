/*
 * Runs `openRoom` in a real DOM with a renderer and a film that draw nothing and note their
 * release in one list of events. `stage` makes the host, that list and the hand-driven clock;
 * `roomOf` fills in whatever a test leaves out of its room. No frame comes by itself: a test takes
 * the function last given to `setAnimationLoop` and calls it with a time in milliseconds. That
 * function arrives only after an observer has reported the host as seen, hence the polling before
 * the first frame.
 */
import { PerspectiveCamera, type Vector3, type WebGLRenderer } from "three";
import { expect, onTestFinished, test, vi } from "vitest";
import { openRoom, type RoomMachinery } from "./open-room";
import type { Room, RoomBuilder, RoomFrame } from "./room";
import { sampleRoomPerson } from "./testing/sample-room-person";

/**
 * Compared by identity, so the abort reason itself has to come out of `openRoom`, not a copy or a
 * wrapper.
 */
const GONE = new Error("The call is over");

test("a room is released in reverse order, once, and whatever fails to", async () => {
  const { events, open, host } = stage();
  const opened = await open(async (options) => {
    options.faces.round.addEventListener("dispose", () => events.push("faces"));
    return roomOf({
      dispose() {
        events.push("room");
        throw new Error("A texture is gone already");
      },
    });
  });
  expect(host.querySelector("canvas")).not.toBeNull();

  opened.dispose();
  opened.dispose();
  // The room throws after noting its release, yet what was made before it, the faces and then the
  // renderer, must still follow. The second `dispose` may add nothing.
  expect(events).toEqual(["film", "room", "faces", "renderer", "context"]);
  expect(host.querySelector("canvas")).toBeNull();
  // The call's screen may not know yet.
  opened.setPeople([sampleRoomPerson()], new Map());
});

test("a room that is left while it is built never reaches the screen", async () => {
  const { events, open, host, leaving } = stage();
  const building = Promise.withResolvers<Room>();
  const opening = open(() => building.promise);
  leaving.abort(GONE);
  // `build` is still pending here, so what exists already goes at the abort itself, without
  // waiting for the room.
  expect(events).toEqual(["renderer", "context"]);

  // The room arrives after the release. `openRoom` still takes it into its resources before it
  // checks the signal, so the release in its `catch` finds it and disposes it.
  building.resolve(roomOf({ dispose: () => events.push("room") }));
  await expect(opening).rejects.toBe(GONE);
  expect(events).toEqual(["renderer", "context", "room"]);
  expect(host.childElementCount).toBe(0);
});

test("what a room fails with reaches who opens it, after the rest is released", async () => {
  const { events, open } = stage();
  const missing = new Error("The model has no wheel");
  await expect(open(() => Promise.reject(missing))).rejects.toBe(missing);
  expect(events).toEqual(["renderer", "context"]);
});

test("a room whose frame fails is released, and says so once", async () => {
  const { events, open, frame } = stage();
  const fail = () => {
    throw new Error("A horse has lost its rider");
  };
  await open(async () => roomOf({ frame: fail }));
  await expect.poll(frame).not.toBeNull();
  frame()?.(20);
  expect(frame()).toBeNull();
  // The error comes last because `onBroken` is called after the release. The room is missing from
  // the list since its default `dispose` notes nothing.
  expect(events).toEqual(["film", "renderer", "context", "Error: A horse has lost its rider"]);
});

test("frames come only while the room is seen, on a grid, and none lasts long", async () => {
  const { open, host, frame, at } = stage();
  const frames: RoomFrame[] = [];
  host.style.display = "none";
  await open(async () => roomOf({ frame: (next) => frames.push(next) }));
  await expect.poll(frame).toBeNull();
  host.style.display = "";
  await expect.poll(frame).not.toBeNull();

  // The grid has steps of 16.67 ms. The frame at 4 is due at once and sets the next slot to 16.67,
  // so 8.5, 12.5 and 16.5 are skipped and 17 is drawn. The slot after that is 33.33, which skips
  // 25 and 33 and lets 34 through.
  for (const time of [4, 8.5, 12.5, 16.5, 17, 25, 33, 34, 5000]) frame()?.(time);
  expect(frames.map(({ time }) => time)).toEqual([0.004, 0.017, 0.034, 5]);
  // Nearly five seconds have passed since the frame at 34, but a step is capped at 0.05 s.
  expect(frames.at(-1)?.dt).toBe(0.05);

  // The clock has to move before the page's visibility changes, because `resume` reads it as the
  // time of the last frame. The frame at 7010 then lasts 10 ms; counted from 5000 it would hit the
  // cap.
  at(7000);
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  document.dispatchEvent(new Event("visibilitychange"));
  expect(frame()).toBeNull();
  vi.restoreAllMocks();
  document.dispatchEvent(new Event("visibilitychange"));
  frame()?.(7010);
  expect(frames.at(-1)?.dt).toBeCloseTo(0.01);
});

test("a frame tells who has reacted since the last one, but not while the room wasn't seen", async () => {
  const { open, frame } = stage();
  const reacted: (readonly string[])[] = [];
  const opened = await open(async () => roomOf({ frame: (next) => reacted.push(next.reacted) }));
  await expect.poll(frame).not.toBeNull();
  const react = (id: string) =>
    opened.setPeople([sampleRoomPerson({ reaction: { id, emoji: "🎉" } })], new Map());
  // A reaction that is there when the people are first set counts as old, so the first frame
  // reports nobody.
  react("1");
  frame()?.(20);
  react("2");
  frame()?.(40);
  frame()?.(60);
  react("3");
  // The page is still visible, but the event alone makes the room resume, and that discards the
  // reaction still waiting.
  document.dispatchEvent(new Event("visibilitychange"));
  frame()?.(80);
  expect(reacted).toEqual([[], ["ana"], [], []]);
});

test("a room hears of its people once it has a size", async () => {
  const { open, host, events } = stage();
  host.style.display = "none";
  const opened = await open(async () =>
    roomOf({
      resize: (width) => events.push(`${width} wide`),
      setPeople: ([person]) => events.push(`${person?.name}`),
    }),
  );
  opened.setPeople([sampleRoomPerson()], new Map());
  expect(events).toEqual([]);
  host.style.display = "";
  // The size has to come first: the people are held back until `resize` has reached the room.
  await expect.poll(() => events).toEqual(["200 wide", "Ana"]);
});

test("labels follow their people, and the assistant’s rests under a pointer", async () => {
  const { open, frame, host, events } = stage();
  // The camera stands at z = 5 and looks towards the origin, so a point at z = 9 lies behind it.
  const places: Record<string, [number, number, number]> = { ana: [0, 0, 0], behind: [0, 0, 9] };
  const levels: Record<string, number> = {};
  const put = (id: string, point: Vector3) => {
    const place = places[id];
    if (place) point.set(...place);
    return place !== undefined;
  };
  const opened = await open(async () =>
    roomOf({
      labelAt: put,
      companionAt: (point) => put("vesk", point),
      frame({ level }) {
        for (const id of ["ana", "bo", "vesk"]) levels[id] = level(id);
      },
    }),
  );
  const [ana, behind, stranger, marker] = Array.from({ length: 4 }, () => document.createElement("span"));
  if (!ana || !behind || !stranger || !marker) return;
  const labels = new Map([
    ["ana", ana],
    ["behind", behind],
  ]);
  opened.setPeople(
    [sampleRoomPerson({ id: "ana", isSpeaking: true }), sampleRoomPerson({ id: "bo" })],
    labels,
  );
  const vesk = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  opened.setCompanion(vesk, marker);
  await expect.poll(frame).not.toBeNull();
  // Sizes are reported before the next paint.
  await expect.poll(() => host.dataset.width).toBe("200");
  expect(events).toEqual([]);

  // Added to the map after `setPeople`, and still found by the next frame. It has no place, so its
  // label has to be hidden.
  labels.set("stranger", stranger);
  places.vesk = [0, 0, 0];
  frame()?.(100);
  expect(ana.style).toMatchObject({ opacity: "", translate: "100px 50px" });
  expect(events).toEqual(["stands"]);
  expect([behind, stranger].map(({ style }) => style.opacity)).toEqual(["0", "0"]);
  expect(marker.style).toMatchObject({ visibility: "visible", translate: "100px 50px" });
  // The voice answers 0.5 for everybody; `bo` gets 0 because he isn't marked as speaking.
  expect(levels).toEqual({ ana: 0.5, bo: 0, vesk: 0.5 });

  marker.dispatchEvent(new PointerEvent("pointerenter"));
  places.ana = [1, 0, 0];
  places.vesk = [1, 0, 0];
  // The same element keeps its hover state, so the marker stays put although its companion has
  // moved. Silencing works at once all the same.
  opened.setCompanion({ ...vesk, isSilenced: true }, marker);
  frame()?.(200);
  expect(ana.style.translate).not.toBe("100px 50px");
  expect(marker.style.translate).toBe("100px 50px");
  expect(levels.vesk).toBe(0);
  marker.dispatchEvent(new PointerEvent("pointerleave"));
  // The pointer has to leave first: a hovered marker is skipped by the frame and would stay
  // visible.
  opened.setCompanion(undefined, marker);
  frame()?.(300);
  expect(marker.style.visibility).toBe("hidden");
  expect(events).toEqual(["stands"]);
});

/** A host in view, and a renderer that draws nothing and tells what becomes of it. */
function stage() {
  const host = document.createElement("div");
  Object.assign(host.style, { width: "200px", height: "100px" });
  document.body.append(host);
  const leaving = new AbortController();
  // Aborting also releases a room that a failed test has left open.
  onTestFinished(() => {
    leaving.abort();
    host.remove();
  });

  const events: string[] = [];
  let loop: ((time: number) => void) | null = null;
  // Stays 0 unless a test calls `at`, so a frame's time is also the time since the room began.
  let now = 0;
  const renderer = {
    domElement: document.createElement("canvas"),
    setAnimationLoop: (next: typeof loop) => {
      loop = next;
    },
    dispose: () => events.push("renderer"),
    forceContextLoss: () => events.push("context"),
  };
  const machinery: RoomMachinery = {
    createRenderer: () => renderer as unknown as WebGLRenderer,
    createFilm: () => ({
      setSize: ({ width }) => {
        host.dataset.width = String(width);
      },
      compile: async () => {},
      render() {},
      dispose: () => events.push("film"),
    }),
    now: () => now,
  };
  return {
    host,
    events,
    leaving,
    // Hands out the loop instead of calling it, so that a test can also see that it has stopped,
    // which is `null`.
    frame: () => loop,
    at(ms: number) {
      now = ms;
    },
    open: (build: RoomBuilder) =>
      openRoom(
        {
          build,
          host,
          voice: { level: () => 0.5 },
          insets: { top: 0, bottom: 0 },
          onStands: () => events.push("stands"),
          reopen() {},
          onBroken: (error) => events.push(String(error)),
          signal: leaving.signal,
        },
        machinery,
      ),
  };
}

/** Seen from 5 before it. */
function roomOf(room: Partial<Room>): Room {
  // The aspect of 2 matches the host's 200 by 100 pixels, and the origin falls on its middle, at
  // 100 and 50.
  const camera = new PerspectiveCamera(50, 2, 0.1, 100);
  camera.position.z = 5;
  return {
    camera,
    film: {
      bloom: { threshold: 1, intensity: 0, radius: 0 },
      toneMapping: "agx",
      exposure: 1,
      grade: { brightness: 0, contrast: 0, hue: 0, saturation: 0 },
      vignette: { offset: 0, darkness: 0 },
      grain: 0,
    },
    resize() {},
    frame() {},
    labelAt: () => false,
    headHeight: () => 0,
    setPeople() {},
    dispose() {},
    ...room,
  };
}
