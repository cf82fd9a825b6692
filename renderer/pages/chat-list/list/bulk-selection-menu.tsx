import type { Thread } from "@/renderer/chat/model/thread";
import { MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SelectedRows } from "./use-chat-list-selection";

const ANALYTICS_ACTIONS = {
  mark_read: "mark_read",
  mark_unread: "mark_unread",
  pin: "pin_thread",
  unpin: "unpin_thread",
  mute: "mute_thread",
  unmute: "unmute_thread",
  archive: "archive_thread",
} as const;

/** Each item brings all selected chats into one state, whichever they were in. */
export function BulkSelectionMenu({ items }: Readonly<{ items: SelectedRows }>) {
  const { actions } = useChatListPart(ChatListActionsContext);
  const track = useTrackAction();
  const rows = [...items.values()];
  const isBusy = rows.some(({ busy }) => busy);
  const threads = rows.map(({ thread }) => thread);
  const withMessages = threads.filter(({ lastMessageId }) => lastMessageId !== undefined);
  const pinnable = threads.filter(({ kind }) => kind !== "main_agent");
  const unpinned = pinnable.filter(({ isPinned }) => !isPinned);
  const unmuted = threads.filter(({ isMuted }) => !isMuted);

  const item = (name: keyof typeof ANALYTICS_ACTIONS, run: () => void, disabled = false) => (
    <MenuItem disabled={isBusy || disabled} onClick={track(ANALYTICS_ACTIONS[name], run)}>
      {rendererCopy[`threads.home.selection.${name}`]}
    </MenuItem>
  );
  const each = (chosen: readonly Thread[], act: (thread: Thread) => void) => () => {
    for (const thread of chosen) act(thread);
  };

  return (
    <>
      {threads.some(({ unreadCount }) => unreadCount > 0)
        ? item("mark_read", each(withMessages, actions.markRead), withMessages.length === 0)
        : item("mark_unread", each(withMessages, actions.markUnread), withMessages.length === 0)}
      {pinnable.length > 0 &&
        (unpinned.length > 0
          ? item("pin", each(unpinned, actions.togglePin))
          : item("unpin", each(pinnable, actions.togglePin)))}
      {unmuted.length > 0
        ? item("mute", each(unmuted, actions.toggleMute))
        : item("unmute", each(threads, actions.toggleMute))}
      {pinnable.length === threads.length && (
        <>
          <MenuSeparator />
          {item("archive", () => actions.archiveMany(threads))}
        </>
      )}
    </>
  );
}
