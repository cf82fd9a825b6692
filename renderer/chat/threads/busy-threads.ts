import type { Changes } from "@/renderer/chat/store/changes";

/** The threads that the engine is changing, whose controls wait meanwhile. */
export type BusyThreads = Readonly<{
  has(threadId: string): boolean;
  snapshot(): ReadonlySet<string>;
  during<Result>(threadIds: readonly string[], work: () => Promise<Result>): Promise<Result>;
}>;

export function createBusyThreads(changes: Changes): BusyThreads {
  const counts = new Map<string, number>();
  let copy: ReadonlySet<string> | undefined;

  return {
    has: (threadId) => counts.has(threadId),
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

  function count(threadIds: readonly string[], step: number): void {
    for (const threadId of threadIds) {
      const total = (counts.get(threadId) ?? 0) + step;
      if (total > 0) counts.set(threadId, total);
      else counts.delete(threadId);
      copy = undefined;
      changes.touchRow(threadId);
    }
  }
}
