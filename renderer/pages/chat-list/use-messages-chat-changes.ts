import { useMemo } from "react";
import { createLogger } from "@/packages/log/logger";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { type LeaveChat, useArchivedToast } from "./use-archived-toast";

const log = createLogger("messages-inbox");

type Changes = Readonly<{ onTogglePin(): void; onToggleMute(): void; onArchive(): void }>;

/** What a person can do to a chat of the computer's own Messages, from its row and from the menus. */
export function useMessagesChatChanges(
  inbox: MessagesInbox | undefined,
  chat: MessagesInboxChat | undefined,
  leave: LeaveChat,
): Changes | undefined {
  const toasts = useToast();
  const tellArchived = useArchivedToast();
  return useMemo(() => {
    if (!inbox || !chat) return undefined;
    const { id, isPinned = false, isMuted = false } = chat;
    const prefer = (changes: Parameters<typeof inbox.setPreferences>[1]) => {
      try {
        inbox.setPreferences(id, changes);
      } catch (error) {
        log.warning("Could not change a Messages chat", { error });
        toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
      }
    };
    return {
      onTogglePin: () => prefer({ isPinned: !isPinned }),
      onToggleMute: () => prefer({ isMuted: !isMuted }),
      onArchive() {
        inbox.setArchived(id, true);
        tellArchived([messagesRowId(id)], leave, async () => {
          inbox.setArchived(id, false);
          if (isPinned) prefer({ isPinned: true });
        });
      },
    };
  }, [inbox, chat, leave, toasts, tellArchived]);
}
