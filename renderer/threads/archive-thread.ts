import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";

export type SetPreferences = (threadId: string, change: Partial<ThreadPreferences>) => Promise<unknown>;

/** The list with the order of its pinned threads, which archiving takes one out of. */
export type PinnedThreads = Readonly<{
  /** As it is this moment. What a list shows is narrowed to a scope, and up to a frame old. */
  peek(threadId: string): Thread | undefined;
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
export async function archiveThread(
  store: PinnedThreads,
  threadId: string,
  setPreferences: SetPreferences,
): Promise<ArchivedThread | undefined> {
  const thread = store.peek(threadId);
  if (!thread || thread.isArchived) return undefined;
  const { id, isPinned } = thread;
  const pins = pinnedIn(store);
  await setPreferences(id, { isPinned: false, isArchived: true });
  // It went while this waited for its turn.
  if (!store.peek(id)) return undefined;
  return { id, isPinned, followers: isPinned ? pins.slice(pins.indexOf(id) + 1) : [] };
}

/** A pinned thread comes back pinned, in its place. One that was restored meanwhile stays as it is. */
export async function undoArchive(
  store: PinnedThreads,
  { id, isPinned, followers }: ArchivedThread,
  setPreferences: SetPreferences,
): Promise<void> {
  if (!store.peek(id)?.isArchived) return;
  await setPreferences(id, { isPinned, isArchived: false });
  const others = pinnedIn(store).filter((other) => other !== id);
  const place = others.findIndex((other) => followers.includes(other));
  if (place >= 0) await store.setPinOrder(others.toSpliced(place, 0, id));
}

const pinnedIn = (store: PinnedThreads) =>
  store
    .getSnapshot()
    .threads.filter(({ isPinned }: Thread) => isPinned)
    .map(({ id }) => id);
