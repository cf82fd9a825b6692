import type { AccountSession } from "@/renderer/account/account-session";
import { useUpdateFailure } from "@/renderer/pages/shell/commands/use-update-failure";
import { useArchivedToast } from "@/renderer/pages/threads/use-archived-toast";
import { setThreadPreferencesChecked } from "./set-thread-preferences-checked";

/** Gives the function that archives a thread and offers the way back. It rejects when the thread stays. */
export function useArchiveThread(
  session: AccountSession,
  onArchived: (threadId: string) => void,
): (threadId: string) => Promise<void> {
  const { threads } = session.chat;
  const showArchived = useArchivedToast();
  const showFailure = useUpdateFailure();

  return async (threadId) => {
    const isPinned = threads.peek(threadId)?.isPinned;
    await setThreadPreferencesChecked(session, threadId, { isPinned: false, isArchived: true });
    showArchived(1, () => {
      if (!threads.peek(threadId)?.isArchived) return;
      setThreadPreferencesChecked(session, threadId, { isPinned, isArchived: false }).catch(showFailure);
    });
    onArchived(threadId);
  };
}
