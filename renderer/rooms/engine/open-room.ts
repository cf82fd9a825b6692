import { type Camera, Scene, type WebGLRenderer } from "three";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { createFilm, createRenderer, type RoomFilm } from "./film";
import { peopleOnceSized } from "./people-once-sized";
import { playRoom, type RoomVoice } from "./play-room";
import { releaseAll } from "./release-all";
import type { FilmSettings, RoomBuilder, RoomCompanion, RoomInsets, RoomPerson } from "./room";
import { createRoomFaces } from "./room-faces";

export type OpenedRoom = Readonly<{
  /** The map is read at every frame: a label may come and go later. */
  setPeople(people: readonly RoomPerson[], labels: ReadonlyMap<string, HTMLElement>): void;
  /** The element lies over the drawn assistant. It stays where it is while a pointer rests on it. */
  setCompanion(companion: RoomCompanion | undefined, element: HTMLElement | undefined): void;
  dispose(): void;
}>;

export type Opening = Readonly<{
  build: RoomBuilder;
  /** Gets the canvas, which follows its size. */
  host: HTMLElement;
  voice: RoomVoice;
  insets: RoomInsets;
  /** The room has been drawn with its people in it, for the first time. */
  onStands(): void;
  /** The room has to be disposed and opened afresh. */
  reopen(): void;
  /** A frame or a new size has failed, so the room is released already. */
  onBroken(error: unknown): void;
  /** Ends the opening, and the room. */
  signal: AbortSignal;
}>;

/** What a room is drawn with, and the clock that it goes by. */
export type RoomMachinery = Readonly<{
  createRenderer(exposure: number): WebGLRenderer;
  createFilm(renderer: WebGLRenderer, scene: Scene, camera: Camera, settings: FilmSettings): RoomFilm;
  /** The time of the renderer's frames, in milliseconds. */
  now(): number;
}>;

export const ROOM_MACHINERY: RoomMachinery = { createRenderer, createFilm, now: () => performance.now() };

/** Opens a drawn room. Whatever ends it, before it stands or later, releases all that was made. */
export async function openRoom(
  { build, host, voice, insets, onStands, reopen, onBroken, signal }: Opening,
  machinery: RoomMachinery = ROOM_MACHINERY,
): Promise<OpenedRoom> {
  signal.throwIfAborted();
  const { resources, working, release } = holdResources(signal);
  try {
    const ratio = window.devicePixelRatio;
    const renderer = machinery.createRenderer(1);
    resources.push(() => releaseRenderer(renderer));
    const scene = new Scene();
    const faces = createRoomFaces(host);
    resources.push(faces.dispose);

    const room = await build({
      renderer,
      scene,
      reducedMotion: prefersReducedMotion(),
      faces,
      reopen,
      signal: working,
    });
    resources.push(() => room.dispose());
    working.throwIfAborted();
    const film = machinery.createFilm(renderer, scene, room.camera, room.film);
    resources.push(film.dispose);

    const playing = playRoom({ room: peopleOnceSized(room), film, voice, now: machinery.now });
    resources.push(playing.dispose);
    const orBreak = (act: () => void) => {
      try {
        act();
      } catch (error) {
        release();
        onBroken(error);
      }
    };
    const reopenOnce = once(reopen);
    resources.push(
      watchSize(host, (size) => {
        if (window.devicePixelRatio !== ratio) return reopenOnce();
        orBreak(() => {
          film.setSize(size);
          playing.setSize(Math.max(1, size.width), Math.max(1, size.height), insets);
        });
      }),
    );

    let hasPeople = false;
    const standOnce = once(onStands);
    const draw = (time: number) => orBreak(() => playing.frame(time) && hasPeople && standOnce());
    playing.begin();
    await film.compile();
    working.throwIfAborted();
    host.append(renderer.domElement);
    resources.push(
      whileSeen(host, (isSeen) => {
        playing.resume();
        renderer.setAnimationLoop(isSeen ? draw : null);
      }),
    );

    return {
      setPeople(people, labels) {
        if (working.aborted) return;
        playing.setPeople(people, labels);
        hasPeople = true;
      },
      setCompanion: (companion, element) =>
        void (working.aborted || playing.setCompanion(companion, element)),
      dispose: release,
    };
  } catch (error) {
    release();
    throw error;
  }
}

/** What is pushed is released newest first, as soon as the signal aborts or `release` is called. */
function holdResources(signal: AbortSignal) {
  const resources: (() => void)[] = [];
  const own = new AbortController();
  const working = AbortSignal.any([signal, own.signal]);

  function release(): void {
    working.removeEventListener("abort", release);
    own.abort();
    releaseAll(resources);
  }

  working.addEventListener("abort", release, { once: true });
  return { resources, working, release };
}

function releaseRenderer(renderer: WebGLRenderer): void {
  renderer.setAnimationLoop(null);
  try {
    renderer.dispose();
  } finally {
    // A page may have only a few contexts, and a collector takes its time.
    renderer.forceContextLoss();
    renderer.domElement.remove();
  }
}

function once(act: () => void): () => void {
  let isDone = false;
  return () => {
    if (isDone) return;
    isDone = true;
    act();
  };
}

/** Reports whenever one of the two changes: whether the element is in view, and whether the page is. */
function whileSeen(element: Element, onChange: (isSeen: boolean) => void): () => void {
  let isInView = false;
  const report = () => onChange(isInView && document.visibilityState === "visible");
  const observer = new IntersectionObserver((entries) => {
    isInView = entries.at(-1)?.isIntersecting ?? false;
    report();
  });
  observer.observe(element);
  document.addEventListener("visibilitychange", report);
  return () => {
    observer.disconnect();
    document.removeEventListener("visibilitychange", report);
  };
}
