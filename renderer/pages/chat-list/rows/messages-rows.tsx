/*
 * Fits the computer's own Messages chats and search hits into the rows that the list uses for its
 * other chats. A chat's row gets its actions from the inbox and its frame from `ThreadRowFrame`; a
 * hit is first reshaped into a `SearchHit` for `MessageHitRow`. Both take the link from the list's
 * context and use a fixed viewer id in place of the account's.
 */
import { use } from "react";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import type { SearchHit } from "@/renderer/chat/model/search";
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
import { useMessagesChatChanges } from "@/renderer/pages/chat-list/use-messages-chat-changes";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { MessageHitRow } from "./message-hit-row";
import type { ThreadRowActions } from "./thread-row-actions";
import { ThreadRowFrame } from "./thread-row-frame";

/**
 * One shared object, so that a row without changes gets the same `actions` at each render. Being
 * empty, it leaves out every control.
 */
const NO_CHANGES: ThreadRowActions = {};

type Props = Readonly<{ entry: MessagesRow; density: ChatListDensity; tabIndex: number }>;

/** A chat of the computer's own Messages. */
export function MessagesChatRow({ entry, density, tabIndex }: Props) {
  const { actions, meta } = useChatListPart(ChatListActionsContext);
  // `actions.leave` is passed along so that a change made here can tell the list about a chat that
  // goes.
  const changes = useMessagesChatChanges(use(MessagesInboxContext), entry.chat, actions.leave);
  // The key changes only between the rail's "orb" and the other densities, and then the frame is
  // mounted anew. From "full" to "compact" it stays "false" and the row keeps its state.
  return (
    <ThreadRowFrame
      key={String(density === "orb")}
      row={entry.row}
      actions={changes ?? NO_CHANGES}
      currentUserId={MESSAGES_VIEWER_ID}
      density={density}
      Link={meta.Link}
      tabIndex={tabIndex}
      badge={<AppArtwork artwork="messages" size={12} alt="iMessage" />}
    />
  );
}

type HitProps = Readonly<{ hit: MessagesHit; tabIndex: number }>;

/** A message that the search found in the computer's own Messages. */
export function MessagesHitRow({ hit, tabIndex }: HitProps) {
  const { meta } = useChatListPart(ChatListActionsContext);
  const inbox = use(MessagesInboxContext);
  // Only for its picture.
  const chat = inbox?.getSnapshot().notificationChats.find(({ id }) => id === hit.chatId);
  // With no inbox, or a chat that isn't among those it holds, the hit is still shown: the thread
  // is undefined and `MessageHitRow` draws a cover from the hit.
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

/**
 * The chat's id becomes the row's id, so the link leads to the same thread as the chat's own row.
 * All senders share one author id, which therefore can't tell two of them apart. Without a sender
 * there is no author line. The whole text is one part with nothing highlighted.
 */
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
