/*
 * Opens a room on a stepped clock inside a small host element, and measures a drawn frame by its
 * number of distinct colours. The room gets the clock's machinery, so its time passes only when
 * the test steps, jumps or draws. Shader faults and breakdowns gather in one list, which is looked
 * at when colours are counted.
 */
import { onTestFinished } from "vitest";
import { openRoom } from "@/renderer/rooms/engine/open-room";
import type { RoomBuilder, RoomCompanion, RoomPerson } from "@/renderer/rooms/engine/room";
import { sampleRoomPerson } from "./sample-room-person";
import { watchShaders } from "./shader-faults";
import { createSteppedClock, type SteppedClock } from "./stepped-clock";

type Options = Readonly<{
  people?: readonly RoomPerson[];
  companion?: RoomCompanion;
  /** How long the room moves before it is drawn. */
  seconds?: number;
  width?: number;
  height?: number;
}>;

export type DrawnRoom = SteppedClock &
  Readonly<{
    /** Draws a frame, and fails where one of its shaders doesn't compile. Returns how many colours it has. */
    countColors(): number;
    setPeople(people: readonly RoomPerson[]): void;
    setCompanion(companion: RoomCompanion | undefined): void;
  }>;

/** Opens a room in a test of what is drawn (`*.gpu.test.tsx`), as small as it stays quick. It closes with the test. */
export async function drawRoom(build: RoomBuilder, options: Options = {}): Promise<DrawnRoom> {
  const { people = [sampleRoomPerson()], companion, seconds = 0, width = 160, height = 100 } = options;
  const host = document.createElement("div");
  Object.assign(host.style, { width: `${width}px`, height: `${height}px` });
  document.body.append(host);
  const closing = new AbortController();
  // Registered before the room opens, so the host is removed even if opening fails.
  onTestFinished(() => {
    closing.abort();
    host.remove();
  });

  const clock = createSteppedClock();
  const faults: Error[] = [];
  const { machinery } = clock;
  const room = await openRoom(
    {
      build,
      host,
      voice: { level: () => 0.5 },
      insets: { top: 0, bottom: 0 },
      onStands() {},
      reopen() {},
      onBroken: (error) => faults.push(error as Error),
      signal: closing.signal,
    },
    {
      ...machinery,
      createRenderer: (exposure) =>
        watchShaders(machinery.createRenderer(exposure), (fault) => faults.push(fault)),
    },
  );
  room.setPeople(people, new Map());
  room.setCompanion(companion, undefined);
  // The clock has no frame to call until the room sets its animation loop, and stepping before
  // that throws.
  await clock.seen;
  clock.step(seconds);

  return {
    ...clock,
    countColors() {
      clock.draw();
      // Looked at after the draw, since a shader that is first needed in this frame reports its
      // fault during it.
      if (faults[0]) throw faults[0];
      return countColors(clock.renderer().getContext());
    },
    setPeople: (next) => room.setPeople(next, new Map()),
    setCompanion: (next) => room.setCompanion(next, undefined),
  };
}

function countColors(gl: WebGLRenderingContext | WebGL2RenderingContext): number {
  const { drawingBufferWidth: width, drawingBufferHeight: height } = gl;
  const bytes = new Uint8Array(width * height * 4);
  gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, bytes);
  // The four bytes of a pixel are read as one 32-bit number, so two pixels count as one colour
  // only if all four channels match.
  return new Set(new Uint32Array(bytes.buffer)).size;
}
