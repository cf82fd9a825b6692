import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadPreferences } from "@/renderer/chat/model/thread";
import { changeWhenFree } from "@/renderer/threads/change-when-free";

const PREFERENCES = ["isPinned", "isMuted", "isArchived"] as const;

/** Waits for a busy thread. Rejects unless the change took effect: the store passes over one that it lacks. */
export async function setThreadPreferencesChecked(
  { chat: { threads } }: AccountSession,
  threadId: string,
  change: Partial<ThreadPreferences>,
): Promise<void> {
  await changeWhenFree(threads, threadId, () => threads.setPreferences(threadId, change));
  const thread = threads.peek(threadId);
  const isShown = thread && PREFERENCES.every((name) => (change[name] ?? thread[name]) === thread[name]);
  if (!isShown) throw new Error("The chat was not updated");
}
