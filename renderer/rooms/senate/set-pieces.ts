/*
 * Decides once per frame which set pieces are due, and calls them. It remembers when each last
 * began, so it needs times that don't go backwards.
 */
import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { RoomFrame } from "@/renderer/rooms/engine/room";

export type SetPieces = Readonly<{ order(): void; cheer(): void; sweep(): void; bell(): void }>;

export type SetPieceScheduler = Readonly<{
  frame(frame: Pick<RoomFrame, "time" | "floor" | "reacted">, anyoneSpeaking: boolean): void;
}>;

const ORDER_RING = { size: 3, every: 25 };
const CHEER = { reactions: 4, within: 6, rest: 40 };
const QUIET_SWEEP = { after: 30, every: 180 };
const BELL_SECONDS = 1800;

/** Starts what the chamber does at certain moments of a call. Times are in seconds since it opened. */
export function createSetPieceScheduler({ order, cheer, sweep, bell }: SetPieces): SetPieceScheduler {
  const never = Number.NEGATIVE_INFINITY;
  // Minus infinity lets the first ring and sweep come without a wait. spoken starts at 0, so
  // silence counts from the opening.
  const last = { order: never, sweep: never, spoken: 0 };
  const isCheerDue = hearBursts(CHEER);
  let bellsRung = 0;
  return {
    frame({ time, floor, reacted }, anyoneSpeaking) {
      if (isCheerDue(time, reacted)) cheer();
      // Noted before the check for silence, so a frame with a voice can't start a sweep.
      if (anyoneSpeaking) last.spoken = time;
      if (floor.length >= ORDER_RING.size && time - last.order > ORDER_RING.every) {
        last.order = time;
        order();
      }
      if (time - last.spoken > QUIET_SWEEP.after && time - last.sweep > QUIET_SWEEP.every) {
        last.sweep = time;
        sweep();
      }
      const bells = Math.floor(time / BELL_SECONDS);
      // Several half hours passed in one long frame ring the bell once, not once each.
      if (bells <= bellsRung) return;
      bellsRung = bells;
      bell();
    },
  };
}
