/*
 * Binds the pin, mute and archive chords to the open chat. The chat is looked up by id in the
 * inbox's snapshot, useMessagesChatChanges makes the handlers for it, and the commands are
 * registered from these.
 */
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { LeaveChat } from "@/renderer/pages/chat-list/use-archived-toast";
import { useMessagesChatChanges } from "@/renderer/pages/chat-list/use-messages-chat-changes";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

/** Answers the commands that change the open Messages chat. One that isn't listed has none. */
export function useMessagesCommands(
  inbox: MessagesInbox | undefined,
  chatId: string,
  leave: LeaveChat,
): void {
  const keymap = useCommandChords();
  const chat = useOptionalStore(inbox)?.notificationChats.find(({ id }) => id === chatId);
  const changes = useMessagesChatChanges(inbox, chat, leave);
  // The hook runs in either case and gets an empty list when there is nothing to change, since
  // calling it conditionally would break the order of hooks.
  useCommandShortcuts(
    changes
      ? [
          commandEntry(keymap, "pin", changes.onTogglePin, { on: chat?.isPinned }),
          commandEntry(keymap, "mute", changes.onToggleMute, { on: chat?.isMuted }),
          commandEntry(keymap, "archive", changes.onArchive),
        ]
      : [],
  );
}
