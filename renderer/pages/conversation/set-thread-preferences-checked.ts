import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadPreferences } from "@/renderer/chat/model/thread";

const PREFERENCES = ["isPinned", "isMuted", "isArchived"] as const;

/** Rejects unless the change took effect. The store itself passes over a thread that it lacks or that is busy. */
export async function setThreadPreferencesChecked(
  { chat: { threads } }: AccountSession,
  threadId: string,
  change: Partial<ThreadPreferences>,
): Promise<void> {
  // A busy thread may show this very change, from an earlier request that the service can still refuse.
  const wasBusy = threads.getSnapshot().busyIds.has(threadId);
  await threads.setPreferences(threadId, change);
  const thread = threads.peek(threadId);
  const isShown = thread && PREFERENCES.every((name) => (change[name] ?? thread[name]) === thread[name]);
  if (wasBusy || !isShown) throw new Error("The chat was not updated");
}
