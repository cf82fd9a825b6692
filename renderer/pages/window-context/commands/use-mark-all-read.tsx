/*
 * Marks the shown chats as read, along with the messages inbox where that belongs to the view, and
 * then offers an undo. The inbox goes first, without waiting; the chats follow, and what their
 * call returns is kept for the undo. If that call fails, the inbox is reopened before the error
 * goes on to the failure notice.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { focusedThreadIds, isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import type { Thread } from "@/renderer/chat/model/thread";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { MarkAllReadIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useUpdateFailure } from "./use-update-failure";

/** Gives the function that marks as read what the list shows, and offers to have it unread again. */
export function useMarkAllRead(session: AccountSession, focus: FocusFilter | undefined): () => void {
  const { threads } = session.chat;
  const { shows, isPersonal } = useWorkspaceScope();
  const messages = useMessagesInbox(session);
  const track = useTrackAction();
  const toasts = useToast();
  const offerUndo = useUndoToast();
  const showFailure = useUpdateFailure();

  async function markAllRead(): Promise<void> {
    const listed = threads.getSnapshot().threads;
    const focused = focusedThreadIds(focus?.getSnapshot(), listed);
    const isMeant = (thread: Thread) => shows(thread) && isInFocus(thread, focused);
    // The inbox takes part only in the personal scope and while no focus narrows the list.
    // Otherwise `reopenMessages` stays undefined, and the steps below pass over it.
    const reopenMessages = isPersonal && !focused ? messages?.markAllRead() : undefined;
    const unread = await threads.markAllRead(isMeant).catch((error: unknown) => {
      reopenMessages?.();
      throw error;
    });

    // Counted from the store after the wait, not from the returned chats: if three came back and
    // one of them has unread messages again by now, the toast says 1.
    const left = unread.filter(({ id }) => threads.peek(id)?.unreadCount);
    const done = {
      message: rendererCopy["threads.unread_count"]({ count: left.length }),
      icon: <MarkAllReadIcon size={16} />,
    };
    // With no chat changed and no inbox to reopen, there is nothing to undo.
    if (unread.length === 0 && !reopenMessages) return toasts.show(done);
    offerUndo(done, {
      action: "undo_mark_all_read",
      run: () => {
        reopenMessages?.();
        return Promise.all(unread.filter(isRead).map(({ id }) => threads.markUnread(id)));
      },
      failure: rendererCopy["threads.home.update_failed.title"],
    });
  }
  // Asked when the undo runs. A chat that has become unread meanwhile is left as it is, and so is
  // one the store no longer holds, since undefined isn't 0.
  const isRead = ({ id }: Thread) => threads.peek(id)?.unreadCount === 0;

  return track("mark_all_read", () => void markAllRead().catch(showFailure));
}
