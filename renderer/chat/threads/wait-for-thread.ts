import type { Thread } from "@/renderer/chat/model/thread";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import type { ThreadListSnapshot } from "./list-snapshot";

/** Nothing once the list has been read, or has failed, without the thread, and when the signal aborts. */
export async function waitForThreadInList(
  store: Observable<Pick<ThreadListSnapshot, "status" | "threads">>,
  finder: (threads: readonly Thread[]) => Thread | undefined,
  signal: AbortSignal,
): Promise<Thread | undefined> {
  try {
    const found = await waitForSnapshot(
      store,
      ({ status, threads }) =>
        finder(threads) ?? (status === "ready" || status === "error" ? null : undefined),
      signal,
    );
    return found ?? undefined;
  } catch (error) {
    if (signal.aborted) return undefined;
    throw error;
  }
}

/** Resolves once the service has a thread that was started under an id of the client's choosing. */
export async function waitForThreadCreation(
  store: Observable<Pick<ThreadListSnapshot, "startedById">>,
  threadId: string,
  signal: AbortSignal,
): Promise<void> {
  const isCreated = await waitForSnapshot(
    store,
    ({ startedById }) => {
      const status = startedById.get(threadId)?.status;
      return status === "creating" ? undefined : status !== "failed" && status !== "discarded";
    },
    signal,
  );
  if (!isCreated) throw new Error("The chat could not be created");
}
