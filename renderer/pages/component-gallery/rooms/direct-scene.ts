/*
 * Makes two kinds of function that open a room: one runs live, the other plays a scripted scene to
 * a fixed moment. The scripted one swaps the page's date and chance, opens the room on a stepped
 * clock, and starts playing at the first `setCompanion`. It then shows the people and steps the
 * clock in turn, and hands over a still or a strip of pictures. Both report faults to the stage,
 * except errors that come after the signal was aborted.
 */
import type { WebGLRenderer } from "three";
import type { OpenEntry } from "@/renderer/calls/screen/room/drawn-room";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { openRoom, ROOM_MACHINERY, type RoomMachinery } from "@/renderer/rooms/engine/open-room";
import { watchShaders } from "@/renderer/rooms/engine/testing/shader-faults";
import { createSteppedClock, type SteppedClock } from "@/renderer/rooms/engine/testing/stepped-clock";
import { haveCamerasBegun } from "./made-up-people";
import type { PointerCue, SceneSettings } from "./scene-settings";

type Stage = Readonly<{
  /** Shows what the people do at this moment of the scene, in seconds, before it returns. */
  show(seconds: number): void;
  onFault(fault: unknown): void;
  /**
   * Gets a canvas only if the settings ask for a strip. Without one, the picture is in the room's
   * own canvas.
   */
  onDrawn(strip?: HTMLCanvasElement): void;
}>;

/** Opens rooms as a call does. */
export function openLive(onFault: Stage["onFault"]): OpenEntry {
  return async ({ load }, opening) => {
    try {
      return await openRoom({ ...opening, build: await load() }, watchedBy(onFault, ROOM_MACHINERY));
    } catch (error) {
      if (!opening.signal.aborted) onFault(error);
      // The error is thrown on even when it was reported, so that the caller doesn't wait for a
      // room.
      throw error;
    }
  };
}

/** Opens a room, plays the scene up to its moment without drawing, and draws that. Chance and time are its own. */
export function openDirected(settings: SceneSettings, stage: Stage): OpenEntry {
  return async ({ load }, opening) => {
    const { signal } = opening;
    const clock = createSteppedClock(1 / settings.rate);
    try {
      const build = await load();
      // The swap comes after the code has loaded and before the room opens, so that the opening
      // already runs on the scene's date and seeded chance. The page gets its own back when the
      // signal aborts, not when the picture is drawn.
      const endOwnWorld = replaceWorld(Date.parse(settings.date), clock.machinery.now);
      signal.addEventListener("abort", endOwnWorld);
      const room = await openRoom({ ...opening, build }, watchedBy(stage.onFault, clock.machinery));
      let hasBegun = false;
      return {
        ...room,
        // The people come first.
        setCompanion(...assistant) {
          room.setCompanion(...assistant);
          // Later calls still reach the room, but must not start a second scene on the same clock.
          if (hasBegun) return;
          hasBegun = true;
          // Nobody waits for this promise, so its errors have to be caught here. The one that
          // `throwIfAborted` throws ends in silence.
          playScene(clock, settings, stage, signal).catch((error) => signal.aborted || stage.onFault(error));
        },
      };
    } catch (error) {
      if (!signal.aborted) stage.onFault(error);
      throw error;
    }
  };
}

function watchedBy(onFault: Stage["onFault"], machinery: RoomMachinery): RoomMachinery {
  return {
    ...machinery,
    createRenderer: (exposure): WebGLRenderer => watchShaders(machinery.createRenderer(exposure), onFault),
  };
}

/** Pictures and cameras take a moment to reach the faces. */
const FACES_MS = 500;
const STEPS_A_SLICE = 20;

async function playScene(
  clock: SteppedClock,
  { minute, at = 0, rate, strip, pointer }: SceneSettings,
  { show, onDrawn }: Stage,
  signal: AbortSignal,
): Promise<void> {
  await clock.seen;
  // It waits once even without cameras, because nothing here tells when still pictures are ready.
  // After that it goes on in steps of half a second until every attached video has a frame.
  do await wait(FACES_MS);
  while (!haveCamerasBegun());
  clock.jump(minute * 60);
  // With `at` 2.5 and a rate of 30 this makes 75 steps, shown at 0 to 74/30 seconds. The moment
  // 2.5 itself is shown after the loop, and so is 0 when there are no steps.
  const steps = Math.round(at * rate);
  // A copy, since `shift` empties the list as the scene plays.
  const gestures = [...pointer];
  for (let step = 0; step < steps; step++) {
    // The page stays alive.
    if (step % STEPS_A_SLICE === 0) await wait(0);
    signal.throwIfAborted();
    // People first, then the pointer, then the clock, so that a step runs with everything that
    // belongs to its moment. Only the first gesture is looked at, so the cues must be in the order
    // of their `from`; several that are due go out in one step.
    show(step / rate);
    while (gestures[0] && gestures[0].from <= step / rate) {
      movePointer(clock.renderer().domElement, gestures.shift() as PointerCue);
    }
    clock.step();
  }
  show(at);
  if (strip === undefined) {
    clock.draw();
    return onDrawn();
  }
  onDrawn(await drawStrip(clock, strip, rate, (seconds) => show(at + seconds)));
}

/**
 * The cue's coordinates count from the canvas's top left corner. A drag is pressed, moved and
 * released within one call, with no step of the clock between.
 */
function movePointer(canvas: HTMLCanvasElement, cue: PointerCue): void {
  const { left, top } = canvas.getBoundingClientRect();
  const placed = (x: number, y: number) => ({ clientX: left + x, clientY: top + y, bubbles: true });
  if (cue.kind === "wheel") {
    canvas.dispatchEvent(
      new WheelEvent("wheel", { ...placed(cue.x, cue.y), deltaY: cue.notches * 100, cancelable: true }),
    );
    return;
  }
  // A pointer that isn't there can't be captured.
  canvas.setPointerCapture = () => {};
  const press = { pointerId: 1, isPrimary: true, buttons: 1 };
  canvas.dispatchEvent(new PointerEvent("pointerdown", { ...press, ...placed(cue.x, cue.y) }));
  canvas.dispatchEvent(new PointerEvent("pointermove", { ...press, ...placed(cue.toX, cue.toY) }));
  canvas.dispatchEvent(new PointerEvent("pointerup", { ...press, ...placed(cue.toX, cue.toY) }));
}

const STRIP = { columns: 4, rows: 3, scale: 0.5 };

async function drawStrip(
  clock: SteppedClock,
  everyS: number,
  rate: number,
  show: (seconds: number) => void,
): Promise<HTMLCanvasElement> {
  const { columns, rows, scale } = STRIP;
  const { domElement: drawing } = clock.renderer();
  // Sizes are in CSS pixels: a canvas of 800 by 600 gives cells of 400 by 300 and a strip of 1600
  // by 900.
  const width = drawing.clientWidth * scale;
  const height = drawing.clientHeight * scale;
  const strip = document.createElement("canvas");
  Object.assign(strip, { width: width * columns, height: height * rows });
  const context = strip.getContext("2d");
  for (let picture = 0; picture < columns * rows; picture++) {
    // The copy below must follow in the same task, because a WebGL canvas can lose its picture
    // once the browser has put it on the page.
    clock.draw();
    const [column, row] = [picture % columns, Math.floor(picture / columns)];
    context?.drawImage(drawing, column * width, row * height, width, height);
    await wait(0);
    // With `everyS` 0.5 and a rate of 30, the steps 1 to 14 run after each picture, the last one
    // included.
    for (let step = 1; step < Math.round(everyS * rate); step++) {
      show(picture * everyS + step / rate);
      clock.step();
    }
  }
  return strip;
}

/** Puts a scene's own date and chance in the place of the page's. Returns the end of it. */
function replaceWorld(beganAt: number, now: () => number): () => void {
  const { Date: PageDate } = globalThis;
  const { random } = Math;
  const read = () => beganAt + now();
  globalThis.Date = new Proxy(PageDate, {
    // `new Date()` gets the scene's time, while a date made from arguments stays as given. The
    // target makes the object, so it is a real `Date`.
    construct: (target, given) => Reflect.construct(target, given.length > 0 ? given : [read()]),
    get: (target, name) => (name === "now" ? read : Reflect.get(target, name)),
  });
  // The fixed seed gives the same row of numbers at each opening.
  Math.random = seededRandom(1);
  return () => {
    globalThis.Date = PageDate;
    Math.random = random;
  };
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
