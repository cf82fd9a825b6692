import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { changeWhenFree, type LiveThreads } from "./change-when-free";

export type SetPreferences = (threadId: string, change: Partial<ThreadPreferences>) => Promise<unknown>;

/** The list with the order of its pinned threads, which archiving takes one out of. */
export type PinnedThreads = LiveThreads &
  Readonly<{
    getSnapshot(): Pick<ThreadListSnapshot, "threads">;
    setPinOrder(threadIds: readonly string[]): Promise<unknown>;
  }>;

/** A thread as it was, for `undoArchive`. */
export type ArchivedThread = Readonly<{
  id: string;
  isPinned: boolean;
  /** The pinned threads that came after it. */
  followers: readonly string[];
}>;

/** Gives nothing when the thread is archived already or gone. */
export function archiveWhenFree(
  store: PinnedThreads,
  threadId: string,
  setPreferences: SetPreferences,
): Promise<ArchivedThread | undefined> {
  return changeWhenFree(store, threadId, async ({ id, isPinned, isArchived }) => {
    if (isArchived) return undefined;
    const pins = pinnedIn(store);
    await setPreferences(threadId, { isPinned: false, isArchived: true });
    return { id, isPinned, followers: isPinned ? pins.slice(pins.indexOf(id) + 1) : [] };
  });
}

/** A pinned thread comes back pinned, in its place. One that was restored meanwhile stays as it is. */
export function undoArchive(
  store: PinnedThreads,
  { id, isPinned, followers }: ArchivedThread,
  setPreferences: SetPreferences,
): Promise<void> {
  return changeWhenFree(store, id, async ({ isArchived }) => {
    if (!isArchived) return;
    await setPreferences(id, { isPinned, isArchived: false });
    const others = pinnedIn(store).filter((other) => other !== id);
    const place = others.findIndex((other) => followers.includes(other));
    if (place >= 0) await store.setPinOrder(others.toSpliced(place, 0, id));
  });
}

const pinnedIn = (store: PinnedThreads) =>
  store
    .getSnapshot()
    .threads.filter(({ isPinned }: Thread) => isPinned)
    .map(({ id }) => id);
