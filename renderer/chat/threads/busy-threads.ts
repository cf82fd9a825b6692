import type { Changes } from "@/renderer/chat/store/changes";
import { holdQuit } from "@/renderer/platform/api/settle-change";

/** The threads that the engine is changing, whose controls wait meanwhile. */
export type BusyThreads = Readonly<{
  has(threadId: string): boolean;
  /** Begins at once, or after the changes to the thread that run already. */
  inTurn<Result>(threadId: string, work: () => Promise<Result>): Promise<Result>;
  snapshot(): ReadonlySet<string>;
  during<Result>(threadIds: readonly string[], work: () => Promise<Result>): Promise<Result>;
}>;

export function createBusyThreads(changes: Changes): BusyThreads {
  const counts = new Map<string, number>();
  /** They look again whenever a thread has become free. */
  const waiting = new Set<() => void>();
  let copy: ReadonlySet<string> | undefined;

  return {
    has: (threadId) => counts.has(threadId),
    inTurn: (threadId, work) => holdQuit(runInTurn(threadId, work)),
    snapshot: () => (copy ??= new Set(counts.keys())),
    async during(threadIds, work) {
      try {
        return await changes.batch(() => {
          count(threadIds, 1);
          return work();
        });
      } finally {
        changes.batch(() => count(threadIds, -1));
      }
    },
  };

  async function runInTurn<Result>(threadId: string, work: () => Promise<Result>): Promise<Result> {
    // Asked again after each wait, since another that waited may have got in first.
    while (counts.has(threadId)) await new Promise<void>((resolve) => waiting.add(resolve));
    return work();
  }

  function count(threadIds: readonly string[], step: number): void {
    for (const threadId of threadIds) {
      const total = (counts.get(threadId) ?? 0) + step;
      if (total > 0) counts.set(threadId, total);
      else {
        counts.delete(threadId);
        for (const lookAgain of waiting) lookAgain();
        waiting.clear();
      }
      copy = undefined;
      changes.touchRow(threadId);
    }
  }
}
