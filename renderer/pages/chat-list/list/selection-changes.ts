/*
 * Works out, from the state of the given chats, which change to offer for reading, pinning, muting
 * and archiving. Where some chats still lack a state, the change brings them into it, and
 * otherwise it takes the state from them. Nothing happens until the caller calls `run`, whose
 * result lists the chats that changed.
 */
import type { Thread } from "@/renderer/chat/model/thread";
import type { ChatListRowActions } from "@/renderer/pages/chat-list/chat-list-context";
import type { SelectedRows } from "./use-chat-list-selection";

export const ANALYTICS_ACTIONS = {
  mark_read: "mark_read",
  mark_unread: "mark_unread",
  pin: "pin_thread",
  unpin: "unpin_thread",
  mute: "mute_thread",
  unmute: "unmute_thread",
  archive: "archive_thread",
} as const;

type Name = keyof typeof ANALYTICS_ACTIONS;

export type SelectionChange = Readonly<{
  name: Name;
  /** Resolves to what it has changed. Archiving tells of that itself. */
  run(): Promise<readonly Thread[]>;
  disabled: boolean;
}>;

type Actions = Pick<
  ChatListRowActions,
  "markRead" | "markUnread" | "togglePin" | "toggleMute" | "archiveMany"
>;

/** What can be done to several chats at once. Each change brings all into one state, whichever they were in. */
export function selectionChanges(items: SelectedRows, actions: Actions) {
  const threads = [...items.values()].map(({ thread }) => thread);
  const withMessages = threads.filter(({ lastMessageId }) => lastMessageId !== undefined);
  // The main agent's chat can't be pinned, and a single one among the chats also withholds
  // archiving from all of them.
  const pinnable = threads.filter(({ kind }) => kind !== "main_agent");
  // The action is a toggle, so it must go to just those that lack the state. With one of three
  // chats pinned, pinning runs on the other two, as it would unpin the third.
  const unpinned = pinnable.filter(({ isPinned }) => !isPinned);
  const unmuted = threads.filter(({ isMuted }) => !isMuted);

  const change = (name: Name, run: SelectionChange["run"], disabled = false): SelectionChange => ({
    name,
    run,
    disabled,
  });
  // Starts the action on all chosen chats at once and leaves out those that answer false. One
  // rejected promise rejects the whole run.
  const each = (chosen: readonly Thread[], act: (thread: Thread) => Promise<boolean>) => async () => {
    const haveWorked = await Promise.all(chosen.map(act));
    return chosen.filter((_, index) => haveWorked[index]);
  };
  const archive = async () => {
    actions.archiveMany(threads);
    return threads;
  };

  const pinning =
    unpinned.length > 0
      ? change("pin", each(unpinned, actions.togglePin))
      : change("unpin", each(pinnable, actions.togglePin));

  return {
    read: threads.some(({ unreadCount }) => unreadCount > 0)
      ? change("mark_read", each(withMessages, actions.markRead), withMessages.length === 0)
      : change("mark_unread", each(withMessages, actions.markUnread), withMessages.length === 0),
    pin: pinnable.length > 0 ? pinning : undefined,
    mute:
      unmuted.length > 0
        ? change("mute", each(unmuted, actions.toggleMute))
        : change("unmute", each(threads, actions.toggleMute)),
    archive: pinnable.length === threads.length ? change("archive", archive) : undefined,
  };
}
