import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadPreferences } from "@/renderer/chat/model/thread";

const PREFERENCES = ["isPinned", "isMuted", "isArchived"] as const;

/** Rejects unless the change took effect: the store passes over one that it lacks. */
export async function setThreadPreferencesChecked(
  { chat: { threads } }: AccountSession,
  threadId: string,
  change: Partial<ThreadPreferences>,
): Promise<void> {
  await threads.setPreferences(threadId, change);
  const thread = threads.peek(threadId);
  const isShown = thread && PREFERENCES.every((name) => (change[name] ?? thread[name]) === thread[name]);
  if (!isShown) throw new Error("The chat was not updated");
}
