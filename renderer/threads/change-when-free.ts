import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadRowSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";

/** The engine's threads as they are this moment. What a list shows is narrowed to a scope, and up to a frame old. */
export type LiveThreads = Readonly<{
  row(threadId: string): Observable<Pick<ThreadRowSnapshot, "thread" | "isBusy">>;
}>;

/**
 * The engine ignores a change to a thread that it is still changing, and resolves as if it were done. So `change`
 * waits for its turn, and runs at once if nothing is ahead of it. Gives nothing when the thread is gone by then.
 */
export async function changeWhenFree<Result>(
  store: LiveThreads,
  threadId: string,
  change: (thread: Thread) => Promise<Result>,
): Promise<Result | undefined> {
  const row = store.row(threadId);
  // Asked again after each wait, since another change that waited may have got in first.
  while (row.getSnapshot().isBusy) await nextChangeOf(row);
  const { thread } = row.getSnapshot();
  return thread && change(thread);
}

function nextChangeOf(row: Observable<unknown>): Promise<void> {
  return new Promise((resolve) => {
    const unsubscribe = row.subscribe(() => {
      unsubscribe();
      resolve();
    });
  });
}
