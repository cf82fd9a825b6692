/*
 * Turns a chat as Messages reports it into the app's own thread, people and title. The list of
 * participants is the common ground: a person's id is made from the chat's id and their place in
 * that list, so the thread, its people and the authors of messages match only while they are built
 * from the same order. The viewer isn't in that list and gets a fixed id instead.
 */
import type { MessagesMessage, MessagesPerson, MessagesResult } from "@/packages/desktop-contract/messages";
import { DEFAULT_APPEARANCE, type Thread } from "@/renderer/chat/model/thread";
import { titleAmongPeople } from "@/renderer/chat/model/thread-names";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import { type Person, readableLine, readableName } from "@/renderer/platform/people/person";
import { messagesRowId } from "@/renderer/threads/messages-row-id";

/** A chat of the computer's own Messages, under the number of its row in their store. */
export type MessagesInboxChat = Omit<FoundChat, "local_id"> &
  Readonly<{
    latest: MessagesMessage | null;
    isPinned?: boolean;
    isMuted?: boolean;
    /** When it was pinned. */
    pinRank?: number;
    /** What the person has begun to write in it. */
    draft?: DraftSummary;
  }>;

export type FoundChat = NonNullable<Extract<MessagesResult, { found: unknown }>["found"]>;

/** The viewer, among the people of these chats. Messages doesn't say who that is. */
export const MESSAGES_VIEWER_ID = "messages:viewer";

export function messagesChatTitle({ name, participants }: MessagesInboxChat): string {
  // An empty name counts as none, as `||` passes over it. A nameless chat with Maya and a nameless
  // +14155551002 becomes "Maya, +14155551002".
  return name || participants.map((person) => person.name || person.handle).join(", ");
}

/** What a message counts as read by. */
export const messagesReadMark = ({ local_id, id }: MessagesMessage) => local_id ?? id;

/**
 * Without a time the chat dates from the start of 1970, so the date is still a valid one.
 */
export const messagesTimeOf = ({ last_at }: MessagesInboxChat) => new Date(last_at ?? 0);

/** The others in the chat. */
export function messagesChatParticipants({ id, participants }: MessagesInboxChat): Person[] {
  return participants.map(({ handle, name, avatar_url }, index) => ({
    id: participantId(id, index),
    username: handle,
    displayName: readableName(name ?? "") || undefined,
    avatarUrl: avatar_url,
  }));
}

export function messagesAuthorId(chat: MessagesInboxChat, sender: MessagesPerson | null): string {
  // The second participant of chat 7 gets `messages:7:person:1`. A sender who isn't in the list
  // gets the handle in place of the index, and a missing sender ends in -1, which matches no
  // participant.
  const index = chat.participants.findIndex(({ handle }) => handle === sender?.handle);
  // Two who have left are still two.
  return participantId(chat.id, index < 0 && sender ? sender.handle : index);
}

export function messagesChatToThread(chat: MessagesInboxChat): Thread {
  const { latest } = chat;
  const lastAt = messagesTimeOf(chat);
  return {
    id: messagesRowId(chat.id),
    kind: chat.group ? "group" : "direct",
    title: titleAmongPeople(readableLine(messagesChatTitle(chat))),
    participantIds: [
      MESSAGES_VIEWER_ID,
      ...chat.participants.map((_, index) => participantId(chat.id, index)),
    ],
    recentSpeakerIds: chat.group && latest ? speakersOf(chat, latest) : [],
    appIds: [],
    appOrder: [],
    appearance: DEFAULT_APPEARANCE,
    appearanceRevision: 0,
    historyRevision: 0,
    callOnly: false,
    lastMessageId: latest?.id,
    lastMessageText: latest?.text || latest?.attachments[0]?.name || "",
    lastMessageAt: lastAt,
    unreadCount: chat.unread,
    isPinned: chat.isPinned ?? false,
    isMuted: chat.isMuted ?? false,
    isArchived: false,
    pinRank: chat.pinRank,
    isPending: false,
    createdAt: lastAt,
    updatedAt: lastAt,
  };
}

function speakersOf(chat: MessagesInboxChat, { from_me, sender }: MessagesMessage): string[] {
  if (from_me) return [MESSAGES_VIEWER_ID];
  // Someone who has left isn't among the thread's participantIds, so naming them as a speaker
  // would point to nobody in it.
  const isKnown = chat.participants.some(({ handle }) => handle === sender?.handle);
  return isKnown ? [messagesAuthorId(chat, sender)] : [];
}

const participantId = (chatId: string, person: number | string) => `messages:${chatId}:person:${person}`;
