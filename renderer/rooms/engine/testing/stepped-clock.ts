import type { WebGLRenderer } from "three";
import { createFilm, createRenderer } from "@/renderer/rooms/engine/film";
import type { RoomMachinery } from "@/renderer/rooms/engine/open-room";

/** The longest step that a room makes. */
export const STEP_S = 0.05;

export type SteppedClock = Readonly<{
  /** For `openRoom`. */
  machinery: RoomMachinery;
  /** Settles once the room is in view. Only then does it move. */
  seen: Promise<void>;
  /** Moves the room on, without drawing it. */
  step(seconds?: number): void;
  /** Time passes in one leap, as while the room isn't seen. */
  jump(seconds: number): void;
  /** Moves the room on by one step and draws it. The picture can be read until the caller's next wait. */
  draw(): void;
  renderer(): WebGLRenderer;
}>;

/** Has a room move and be drawn only when it is told to, so that the same steps always lead to the same picture. */
export function createSteppedClock(stepS = STEP_S): SteppedClock {
  const seen = Promise.withResolvers<void>();
  let renderer: WebGLRenderer | undefined;
  let frame: ((time: number) => void) | null = null;
  // Just past the engine's grid of frames. On it, rounding would skip some at 60 a second.
  let now = 1;
  let draws = false;

  function advance(): void {
    if (!frame) throw new Error("The room is not in view");
    now += stepS * 1000;
    frame(now);
  }

  return {
    machinery: {
      createRenderer(exposure) {
        renderer = createRenderer(exposure);
        renderer.setAnimationLoop = (next) => {
          frame = next && ((time) => next(time, undefined as never));
          if (next) seen.resolve();
        };
        return renderer;
      },
      createFilm(...parts) {
        const film = createFilm(...parts);
        return { ...film, render: (dt) => void (draws && film.render(dt)) };
      },
      now: () => now,
    },
    seen: seen.promise,
    step(seconds = stepS) {
      for (let left = Math.round(seconds / stepS); left > 0; left--) advance();
    },
    jump(seconds) {
      now += seconds * 1000;
    },
    draw() {
      draws = true;
      try {
        advance();
      } finally {
        draws = false;
      }
    },
    renderer() {
      if (!renderer) throw new Error("No room has been opened with this clock");
      return renderer;
    },
  };
}
