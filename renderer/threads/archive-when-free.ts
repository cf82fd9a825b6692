import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import { changeWhenFree, type LiveThreads } from "./change-when-free";

export type SetPreferences = (threadId: string, change: Partial<ThreadPreferences>) => Promise<unknown>;

/** Gives the thread as it was, for `undoArchive`, or nothing when it is archived already or gone. */
export function archiveWhenFree(
  store: LiveThreads,
  threadId: string,
  setPreferences: SetPreferences,
): Promise<Thread | undefined> {
  return changeWhenFree(store, threadId, async (thread) => {
    if (thread.isArchived) return undefined;
    await setPreferences(threadId, { isPinned: false, isArchived: true });
    return thread;
  });
}

/** A pinned thread comes back pinned. One that was restored meanwhile stays as it is. */
export function undoArchive(
  store: LiveThreads,
  { id, isPinned }: Thread,
  setPreferences: SetPreferences,
): Promise<void> {
  return changeWhenFree(store, id, async ({ isArchived }) => {
    if (isArchived) await setPreferences(id, { isPinned, isArchived: false });
  });
}
