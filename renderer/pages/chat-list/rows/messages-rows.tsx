import { use, useMemo } from "react";
import { createLogger } from "@/packages/log/logger";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import type { SearchHit } from "@/renderer/chat/model/search";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { MESSAGES_VIEWER_ID, messagesChatParticipants } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesHit } from "@/renderer/messages-inbox/messages-reading";
import {
  ChatListActionsContext,
  MessagesInboxContext,
  useChatListPart,
} from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity, MessagesRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { threadOfMessagesChat } from "@/renderer/pages/chat-list/model/messages-section";
import { NONE } from "@/renderer/pages/chat-list/model/participants";
import { useArchivedToast } from "@/renderer/pages/chat-list/use-archived-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { MessageHitRow } from "./message-hit-row";
import type { ThreadRowActions } from "./thread-row-actions";
import { ThreadRowFrame } from "./thread-row-frame";

const log = createLogger("messages-inbox");

type Props = Readonly<{ entry: MessagesRow; density: ChatListDensity; tabIndex: number }>;

/** A chat of the computer's own Messages. */
export function MessagesChatRow({ entry, density, tabIndex }: Props) {
  const { meta } = useChatListPart(ChatListActionsContext);
  return (
    <ThreadRowFrame
      key={String(density === "orb")}
      row={entry.row}
      actions={useMessagesRowActions(entry)}
      currentUserId={MESSAGES_VIEWER_ID}
      density={density}
      Link={meta.Link}
      tabIndex={tabIndex}
      badge={<AppArtwork artwork="messages" size={12} alt="iMessage" />}
    />
  );
}

function useMessagesRowActions({ chat, row }: MessagesRow): ThreadRowActions {
  const inbox = use(MessagesInboxContext);
  const { actions } = useChatListPart(ChatListActionsContext);
  const toasts = useToast();
  const showArchived = useArchivedToast();
  return useMemo(() => {
    if (!inbox) return {};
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
        showArchived(1, async () => {
          inbox.setArchived(id, false);
          if (isPinned) prefer({ isPinned: true });
        });
        actions.leave(row.thread.id);
      },
    };
  }, [inbox, actions, toasts, showArchived, chat, row]);
}

type HitProps = Readonly<{ hit: MessagesHit; tabIndex: number }>;

/** A message that the search found in the computer's own Messages. */
export function MessagesHitRow({ hit, tabIndex }: HitProps) {
  const { meta } = useChatListPart(ChatListActionsContext);
  const inbox = use(MessagesInboxContext);
  // Only for its picture.
  const chat = inbox?.getSnapshot().notificationChats.find(({ id }) => id === hit.chatId);
  return (
    <MessageHitRow
      hit={searchHitOf(hit)}
      title={hit.name}
      thread={chat && threadOfMessagesChat(chat)}
      participants={chat ? messagesChatParticipants(chat) : NONE}
      currentUserId={MESSAGES_VIEWER_ID}
      tabIndex={tabIndex}
      Link={meta.Link}
    />
  );
}

function searchHitOf({ chatId, name, message }: MessagesHit): SearchHit {
  const { id, text, at, sender } = message;
  return {
    messageId: id,
    threadId: messagesRowId(chatId),
    threadTitle: name,
    isArchived: false,
    isAssistant: false,
    author: sender
      ? {
          id: "messages:sender",
          username: sender.handle,
          displayName: sender.name ?? undefined,
          avatarUrl: sender.avatar_url,
        }
      : undefined,
    createdAt: new Date(at),
    snippet: [{ text, highlighted: false }],
  };
}
