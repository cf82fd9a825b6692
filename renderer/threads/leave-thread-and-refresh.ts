import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";

/** `onLeft` runs while the thread is still listed, so that its screen can close first. Rejects when it failed. */
export async function leaveThreadAndRefresh(
  threads: Pick<ThreadsStore, "leave" | "refreshQuietly">,
  threadId: string,
  onLeft: (threadId: string) => unknown,
): Promise<void> {
  await threads.leave(threadId, onLeft);
  void threads.refreshQuietly();
}
