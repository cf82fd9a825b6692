import { delay } from "./abort";

// Timers stand still while the computer sleeps, and can't wait longer than 24 days. An assistant's app that is
// open when it wakes can do nothing before it has its next credential.
const LOOK_AGAIN_MS = 5000;

/** Waits for a moment of this computer's clock, in epoch milliseconds. */
export async function waitUntil(time: number, signal: AbortSignal): Promise<void> {
  do await delay(Math.min(Math.max(0, time - Date.now()), LOOK_AGAIN_MS), signal);
  while (Date.now() < time);
}
