import type { AccountSession } from "@/renderer/account/account-session";
import { THREAD_PREFERENCES, type ThreadPreferences } from "@/renderer/chat/model/thread";

/** Rejects unless the change took effect: the store passes over one that it lacks. */
export async function setThreadPreferencesChecked(
  { chat: { threads } }: AccountSession,
  threadId: string,
  change: Partial<ThreadPreferences>,
): Promise<void> {
  await threads.setPreferences(threadId, change);
  const thread = threads.peek(threadId);
  const isDone =
    thread &&
    (THREAD_PREFERENCES.every((name) => (change[name] ?? thread[name]) === thread[name]) ||
      // The next change has begun by now, and shows instead.
      threads.getSnapshot().busyIds.has(threadId));
  if (!isDone) throw new Error("The chat was not updated");
}
