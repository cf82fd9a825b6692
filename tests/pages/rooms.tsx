/*
 * Fills the global `rooms`, through which a bench opens a room by name, fills it with made-up
 * people, moves its time on step by step and reads what the renderer counts. Each open() replaces
 * the clock, the renderer and the room, so the other methods act on the room opened last and need
 * one to be open. Only the films are kept from one room to the next.
 */
import { PerspectiveCamera, type WebGLRenderer } from "three";
import { openRoom } from "@/renderer/rooms/engine/open-room";
import type { FilmSettings, RoomBuilder, RoomPerson } from "@/renderer/rooms/engine/room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { createSteppedClock } from "@/renderer/rooms/engine/testing/stepped-clock";
import "./measured-rooms";

/**
 * These are loaders by path, so a room's code is loaded only when it is opened.
 */
const BUILDERS = import.meta.glob<Readonly<Record<string, RoomBuilder>>>("@/renderer/rooms/*/build-*.ts");
const films = new Map<string, FilmSettings>();

let clock = createSteppedClock();
let renderer: WebGLRenderer;
let left = 0;
let room: Awaited<ReturnType<typeof openRoom>>;

globalThis.rooms = {
  names: Object.keys(BUILDERS).map(nameOf),
  async open(name, { people = 2, isEmpty = false } = {}) {
    clock = createSteppedClock();
    // An empty room takes the film kept under its own name, so the full one has to be opened
    // before it.
    const build = isEmpty ? buildEmpty(films.get(name)) : await builderOf(name);
    const host = document.createElement("div");
    Object.assign(host.style, { width: "1280px", height: "800px" });
    document.body.replaceChildren(host);
    room = await openRoom(
      {
        build,
        host,
        voice: { level: () => 0.5 },
        insets: { top: 64, bottom: 124 },
        onStands() {},
        reopen() {},
        onBroken: (error) => reportError(error),
        signal: new AbortController().signal,
      },
      {
        ...clock.machinery,
        createRenderer(exposure) {
          renderer = clock.machinery.createRenderer(exposure);
          // Otherwise three starts counting anew at each render, and a frame drawn in several
          // passes would show only its last: passes of 10 and 5 calls would give 5 instead of 15.
          renderer.info.autoReset = false;
          const { dispose } = renderer;
          // It forgets them all, released or not.
          renderer.dispose = () => {
            left = countHeld();
            dispose.call(renderer);
          };
          return renderer;
        },
        createFilm(...parts) {
          // The fourth argument is the film's settings, kept for the empty room of the same name.
          films.set(name, parts[3]);
          return clock.machinery.createFilm(...parts);
        },
      },
    );
    room.setCompanion({ id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false }, undefined);
    setPeople(people);
    await clock.seen;
  },
  become(people) {
    setPeople(people);
    // The counts are taken only after 400 steps, when people have had time to come or go.
    rooms.step(400);
    return rooms.drawFrame();
  },
  jump: (minutes) => clock.jump(minutes * 60),
  step(count) {
    // This `left` is the loop's own and doesn't touch the count that close() returns.
    for (let left = count; left > 0; left--) clock.step();
  },
  timeStep() {
    const runs = Array.from({ length: 8 }, () => {
      const began = performance.now();
      rooms.step(100);
      return (performance.now() - began) / 100;
    });
    // Interruptions can only make a run slower, so the fastest of the eight is nearest to the true
    // cost. Each call moves the room on by 800 steps.
    return Math.min(...runs);
  },
  drawFrame() {
    // Clears the calls and triangles of earlier frames. The geometries and textures held are not
    // cleared by it.
    renderer.info.reset();
    clock.draw();
    const { render, programs } = renderer.info;
    return {
      calls: render.calls,
      triangles: render.triangles,
      programs: programs?.length ?? 0,
      held: countHeld(),
    };
  },
  close() {
    room.dispose();
    // Read after disposing, because the renderer's wrapped dispose is what sets it.
    return left;
  },
};

/**
 * Ids follow the place, so going from five people to three keeps the first three and drops the
 * last two.
 */
function setPeople(count: number): void {
  room.setPeople(
    Array.from({ length: count }, (_, place) => personAt(place)),
    new Map(),
  );
}

function countHeld(): number {
  const { geometries, textures } = renderer.info.memory;
  return geometries + textures;
}

async function builderOf(name: string): Promise<RoomBuilder> {
  const load = Object.entries(BUILDERS).find(([path]) => nameOf(path) === name)?.[1];
  // Takes the module's first export, whatever its name. An unknown name has no loader and ends in
  // the error below.
  const [build] = Object.values((await load?.()) ?? {});
  if (!build) throw new Error(`There is no room “${name}”`);
  return build;
}

function nameOf(path: string): string {
  // The folder is the name: "rooms/cafe/build-cafe.ts" gives "cafe".
  return path.split("/").at(-2) ?? path;
}

/** Every third speaks, and all have talked as much. */
function personAt(place: number): RoomPerson {
  // Depends on the place alone, so each run has the same people. Place 3 speaks, has no hand
  // raised, and is at latitude 111 % 60 = 51 and longitude 213 % 180 = 33.
  return sampleRoomPerson({
    id: `person-${place}`,
    name: `Person ${place}`,
    isSpeaking: place % 3 === 0,
    isHandRaised: place % 4 === 1,
    place: { latitude: (place * 37) % 60, longitude: (place * 71) % 180, city: "Somewhere" },
    talk: { spokenMs: 300_000, answered: new Map() },
  });
}

function buildEmpty(film: FilmSettings | undefined): RoomBuilder {
  return async () => {
    if (!film) throw new Error("The room has to open once before");
    return {
      camera: new PerspectiveCamera(),
      film,
      resize() {},
      frame() {},
      labelAt: () => false,
      headHeight: () => 0,
      setPeople() {},
      dispose() {},
    };
  };
}
