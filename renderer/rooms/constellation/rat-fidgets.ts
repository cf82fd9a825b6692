/*
 * Picks at random what the seated rat does next and when: it steps aside while working, washes or
 * sniffs while idle, and blinks independently of these. `move` and `blink` run their timers down
 * by `dt`, so each wants one call a frame, and `isWashing` and `isSniffing` tell what the latest
 * `move` left behind.
 */
import type { RoomCompanion } from "@/renderer/rooms/engine/room";

type Fidget = { readonly kind: keyof typeof LENGTHS; left: number; readonly offset: number };

/** In seconds. */
const LENGTHS = { step: 0.6, wash: 1.5, sniff: 0.7 };
const BLINK_S = 0.12;
const STEP_ASIDE = 12;

/** What the rat does now and then while it sits. */
export function createFidgets(reducedMotion: boolean) {
  let fidget: Fidget | undefined;
  let nextAt = 3.5;
  let nextBlinkAt = 3;
  let blinkLeft = 0;

  function start(kind: Fidget["kind"], offset = 0): void {
    fidget = { kind, left: LENGTHS[kind], offset };
  }

  function begin({ isWorking, isSpeaking }: RoomCompanion, time: number): void {
    // Counted from the start of a fidget. Even the shortest gap, 2.6 seconds, is longer than the
    // longest fidget, 1.5.
    nextAt = time + (isWorking ? 2.6 + 2 * Math.random() : 3.5 + 4.5 * Math.random());
    if (isWorking) start("step", Math.random() < 0.5 ? -STEP_ASIDE : STEP_ASIDE);
    else if (!isSpeaking) start(Math.random() < 0.3 ? "wash" : "sniff");
  }

  return {
    get isWashing() {
      return fidget?.kind === "wash";
    },
    get isSniffing() {
      return fidget?.kind === "sniff";
    },
    /** Returns how far it has stepped aside, in a layout's units. */
    move(companion: RoomCompanion | undefined, time: number, dt: number): number {
      if (fidget) {
        fidget.left -= dt;
        if (fidget.left <= 0) fidget = undefined;
      } else if (companion && !companion.isSilenced && !reducedMotion && time > nextAt) {
        begin(companion, time);
      }
      if (fidget?.kind !== "step") return 0;
      // Half a sine wave, out and back to the seat: with 0.6 seconds left it gives 0, with 0.3 the
      // full 12 units, and toward the end 0 again.
      return fidget.offset * Math.sin(Math.PI * (1 - fidget.left / LENGTHS.step));
    },
    blink(time: number, dt: number): boolean {
      if (time > nextBlinkAt) {
        blinkLeft = BLINK_S;
        nextBlinkAt = time + 2.5 + 4 * Math.random();
      }
      // With a `dt` of 0.05 the 0.12 runs to 0.07, 0.02 and 0, so a blink lasts two frames.
      blinkLeft = Math.max(0, blinkLeft - dt);
      return blinkLeft > 0;
    },
  };
}
