import { createLogger } from "@/packages/log/logger";
import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import { isAbortError } from "@/renderer/platform/async/abort";
import { archiveWhenFree, type SetPreferences, undoArchive } from "@/renderer/threads/archive-when-free";
import { changeWhenFree, type LiveThreads } from "@/renderer/threads/change-when-free";

const log = createLogger("chat-list");

export type ThreadChangeNeeds = Readonly<{
  store: LiveThreads;
  onChangePreferences: SetPreferences;
  onMarkRead(threadId: string): Promise<unknown>;
  onMarkUnread(threadId: string): Promise<unknown>;
  onReorderPins?(threadIds: readonly string[]): Promise<unknown>;
  /** The service has agreed. */
  onArchived(threadId: string): void;
  offerUndo(count: number, undo: () => void): void;
  /** False when a change begins, true when one fails. */
  setUpdateFailed(failed: boolean): void;
}>;

/** The changes that the list makes to its threads. None of them rejects: a failure is told through the needs. */
export function createThreadChanges(latest: () => ThreadChangeNeeds) {
  return {
    markRead: ({ id }: Thread) => change(id, () => latest().onMarkRead(id)),
    markUnread: ({ id }: Thread) => change(id, () => latest().onMarkUnread(id)),
    // The opposite of what the person saw, whatever the thread has become while the change waited.
    togglePin: ({ id, isPinned }: Thread) => change(id, () => prefer(id, { isPinned: !isPinned })),
    toggleMute: ({ id, isMuted }: Thread) => change(id, () => prefer(id, { isMuted: !isMuted })),
    archive: (thread: Thread) => archiveMany([thread]),
    archiveMany,
    reorderPins: (threadIds: readonly string[]) => watch(async () => latest().onReorderPins?.(threadIds)),
  };

  async function archiveMany(threads: readonly Thread[]): Promise<void> {
    const archived = (await Promise.all(threads.map(archive))).filter((thread) => thread !== undefined);
    if (archived.length === 0) return;
    latest().offerUndo(archived.length, () => archived.forEach(restore));
    for (const { id } of archived) latest().onArchived(id);
  }

  function archive({ id }: Thread): Promise<Thread | undefined> {
    return watch(() => archiveWhenFree(latest().store, id, prefer));
  }

  function restore(thread: Thread): void {
    watch(() => undoArchive(latest().store, thread, prefer));
  }

  function prefer(threadId: string, preferences: Partial<ThreadPreferences>): Promise<unknown> {
    return latest().onChangePreferences(threadId, preferences);
  }

  function change(threadId: string, work: () => Promise<unknown>) {
    return watch(() => changeWhenFree(latest().store, threadId, work));
  }

  async function watch<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
    latest().setUpdateFailed(false);
    try {
      return await work();
    } catch (error) {
      if (isAbortError(error)) return undefined;
      log.warning("Could not change a chat", { error });
      latest().setUpdateFailed(true);
      return undefined;
    }
  }
}
