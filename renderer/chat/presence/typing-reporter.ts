/*
 * Thins out a stream of notes about typing into few posts: `true` is repeated every three seconds
 * at most while typing goes on, and `false` follows six seconds after the last note or on `end`.
 */
import { log } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";

/** Tells a thread's other people that the viewer is typing. */
export type TypingReporter = Readonly<{ note(threadId: string): void; end(threadId: string): void }>;

type Needs = Readonly<{
  post(threadId: string, isTyping: boolean): Promise<unknown>;
  now(): number;
  signal: AbortSignal;
}>;

const REPEAT_MS = 3_000;
const IDLE_MS = 6_000;

export function createTypingReporter({ post, now, signal }: Needs): TypingReporter {
  const reportedAt = new Map<string, number>();
  const timers = createTimers(signal);

  return {
    note(threadId) {
      timers.restart(threadId, IDLE_MS, () => end(threadId));
      // Without an entry the first note posts at once. Notes at 0, 1000 and 3000 ms post at 0 and
      // 3000, yet each has already pushed back the idle timer.
      if (now() - (reportedAt.get(threadId) ?? -Infinity) < REPEAT_MS) return;
      reportedAt.set(threadId, now());
      report(threadId, true);
    },
    end,
  };

  function end(threadId: string): void {
    timers.cancel(threadId);
    // The entry marks that `true` was reported, so a second `end` posts nothing.
    if (reportedAt.delete(threadId)) report(threadId, false);
  }

  function report(threadId: string, isTyping: boolean): void {
    // Whatever the others were told runs out by itself within seconds.
    post(threadId, isTyping).catch((error) => log.debug("Could not report typing", { error }));
  }
}
