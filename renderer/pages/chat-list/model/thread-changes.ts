import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import { isAbortError } from "@/renderer/platform/async/abort";
import {
  archiveThread,
  type PinnedThreads,
  type SetPreferences,
  undoArchive,
} from "@/renderer/threads/archive-thread";

export type ThreadChangeNeeds = Readonly<{
  store: PinnedThreads;
  onChangePreferences: SetPreferences;
  onMarkRead(threadId: string): Promise<unknown>;
  onMarkUnread(threadId: string): Promise<unknown>;
  onReorderPins?(threadIds: readonly string[]): Promise<unknown>;
  /** The service has agreed, and they can be left. `undo` rejects unless all are back, and can then be run again. */
  offerUndo(threadIds: readonly string[], undo: () => Promise<unknown>, title?: string): void;
  /** Once for all that was changed together. */
  tellFailure(error: unknown): void;
}>;

/** The changes that the list makes to its threads. None of them rejects: a failure is told through the needs. */
export function createThreadChanges(latest: () => ThreadChangeNeeds) {
  return {
    markRead: ({ id }: Thread) => hasWorked(latest().onMarkRead(id)),
    markUnread: ({ id }: Thread) => hasWorked(latest().onMarkUnread(id)),
    // The opposite of what the person saw, whatever the thread has become while the change waits for its turn.
    togglePin: ({ id, isPinned }: Thread) => hasWorked(prefer(id, { isPinned: !isPinned })),
    toggleMute: ({ id, isMuted }: Thread) => hasWorked(prefer(id, { isMuted: !isMuted })),
    archive: (thread: Thread) => archiveMany([thread]),
    archiveMany,
    reorderPins: (threadIds: readonly string[]) => settle([latest().onReorderPins?.(threadIds)]),
  };

  async function archiveMany(threads: readonly Thread[], title?: string): Promise<void> {
    const outcomes = await settle(threads.map(({ id }) => archiveThread(latest().store, id, prefer)));
    const archived = outcomes.filter((thread) => thread !== undefined);
    if (archived.length === 0) return;
    const undo = () => Promise.all(archived.map((thread) => undoArchive(latest().store, thread, prefer)));
    latest().offerUndo(
      archived.map(({ id }) => id),
      undo,
      title,
    );
  }

  function prefer(threadId: string, preferences: Partial<ThreadPreferences>): Promise<unknown> {
    return latest().onChangePreferences(threadId, preferences);
  }

  async function hasWorked(change: Promise<unknown>): Promise<boolean> {
    return (await settle([change])).length > 0;
  }

  /** Gives what became of those that succeeded. */
  async function settle<Result>(changes: readonly (Promise<Result> | undefined)[]) {
    const outcomes = await Promise.allSettled(changes);
    const refused = outcomes.find(
      (outcome) => outcome.status === "rejected" && !isAbortError(outcome.reason),
    );
    if (refused?.status === "rejected") latest().tellFailure(refused.reason);
    return outcomes.flatMap((outcome) => (outcome.status === "fulfilled" ? [outcome.value] : []));
  }
}
