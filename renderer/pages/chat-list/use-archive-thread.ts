import type { AccountSession } from "@/renderer/account/account-session";
import { archiveThread, type SetPreferences, undoArchive } from "@/renderer/threads/archive-thread";
import { setThreadPreferencesChecked } from "./set-thread-preferences-checked";
import { type LeaveChat, useArchivedToast } from "./use-archived-toast";

/** Gives the function that archives a thread and offers the way back. It rejects when the thread stays. */
export function useArchiveThread(
  session: AccountSession,
  leave: LeaveChat,
): (threadId: string) => Promise<void> {
  const { threads } = session.chat;
  const tellArchived = useArchivedToast();
  const save: SetPreferences = (threadId, change) => setThreadPreferencesChecked(session, threadId, change);

  return async (threadId) => {
    const before = await archiveThread(threads, threadId, save);
    if (before) tellArchived([threadId], leave, () => undoArchive(threads, before, save));
    else leave(threadId);
  };
}
