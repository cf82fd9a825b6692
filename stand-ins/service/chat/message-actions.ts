// What happens to messages, whether a request, the assistant or a test's command asks for it.
import type { Account } from "@/stand-ins/service/accounts";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import {
  type Block,
  findMessage,
  iso,
  type MessageRecord,
  positionOf,
  type Quote,
  type ThreadRecord,
  textOf,
} from "./records";
import { previewOf } from "./views";

export type NewMessage = Partial<Omit<MessageRecord, "id" | "thread_id">>;

const EDITABLE_MS = 15 * 60_000;

export function textBlocks(text: string): Block[] {
  return [{ type: "text", text }];
}

/** A long text that shows folded. */
export function pastedText(text: string): Block {
  return { type: "pasted_text", text, preview: text.slice(0, 200), word_count: text.split(/\s+/).length };
}

export function messageOf(thread: ThreadRecord, messageId: string | undefined): MessageRecord {
  return findMessage(thread, messageId ?? "") ?? refuse(404, "message_not_found");
}

/** The assistant's unless the fields say otherwise. Nobody hears of it before it is announced. */
export function appendMessage(state: ChatState, thread: ThreadRecord, fields: NewMessage): MessageRecord {
  const message: MessageRecord = {
    id: state.newMessageId(),
    thread_id: thread.id,
    revision: 1,
    stream_generation: 0,
    content_sequence: 0,
    role: fields.user_id ? "user" : "assistant",
    status: "completed",
    blocks: [],
    attachments: [],
    reactions: [],
    source: "typed",
    user_id: null,
    created_at: iso(state.clock.now()),
    ...fields,
  };
  thread.messages.push(message);
  return message;
}

export function postMessage(state: ChatState, thread: ThreadRecord, fields: NewMessage): MessageRecord {
  const message = appendMessage(state, thread, fields);
  announceMessage(state, thread, message);
  return message;
}

/** A person's message. Writing also accepts the thread and ends the typing, but reads nothing that was unread. */
export function writeMessage(
  state: ChatState,
  thread: ThreadRecord,
  author: Account,
  fields: NewMessage,
): MessageRecord {
  const member = state.memberOf(thread, author);
  const hasReadAll = thread.messages.at(-1)?.id === (member.last_read_message_id ?? undefined);
  const message = appendMessage(state, thread, { ...fields, user_id: author.id });
  message.editable_until = iso(Date.parse(message.created_at) + EDITABLE_MS);
  message.mentions = mentionsIn(state, thread, textOf(message));
  if (message.client_id) thread.sent.set(`${author.id} ${message.client_id}`, message);
  if (hasReadAll) member.last_read_message_id = message.id;
  Object.assign(member, { is_marked_unread: false, is_pending: false, typing_until: 0 });
  announceMessage(state, thread, message);
  return message;
}

/** The message that this person already sent under a client id. */
export function sentBefore(
  thread: ThreadRecord,
  author: Account,
  clientId: string | undefined,
): MessageRecord | undefined {
  return clientId === undefined ? undefined : thread.sent.get(`${author.id} ${clientId}`);
}

export function addNotice(
  state: ChatState,
  thread: ThreadRecord,
  by: Account,
  notice: MessageRecord["notice"],
): void {
  postMessage(state, thread, { role: "system", user_id: by.id, notice });
}

/** The fields that make a message a reply. */
export function replyTo(target: MessageRecord, card_id?: string): NewMessage {
  return {
    reply_to: { ...quoteOf(target), card_id },
    conversation_branch_id: target.conversation_branch_id ?? target.id,
  };
}

export function reviseMessage(
  state: ChatState,
  thread: ThreadRecord,
  message: MessageRecord,
  change: NewMessage = {},
): MessageRecord {
  Object.assign(message, change, { revision: message.revision + 1 });
  announceMessage(state, thread, message);
  return message;
}

export function editMessage(
  state: ChatState,
  thread: ThreadRecord,
  author: Account,
  messageId: string | undefined,
  text: string,
): MessageRecord {
  const message = ownMessage(thread, author, messageId);
  if (message.deleted_at) refuse(410, "message_deleted");
  if (Date.parse(message.editable_until ?? "") < state.clock.now()) refuse(409, "edit_window_closed");
  if (text.trim() === "") refuse(422, "empty_message");
  return reviseMessage(state, thread, message, {
    blocks: [...message.blocks.filter(({ type }) => type !== "text"), ...textBlocks(text)],
    mentions: mentionsIn(state, thread, text),
    // They say what is left of the old text beside their link, and would hide the new one.
    link_previews: [],
    edited_at: iso(state.clock.now()),
  });
}

/** Leaves a mark in its place, and takes its words out of the replies that quote it and out of the pins. */
export function deleteMessage(
  state: ChatState,
  thread: ThreadRecord,
  author: Account,
  messageId: string | undefined,
): MessageRecord {
  const message = ownMessage(thread, author, messageId);
  if (message.deleted_at) return message;
  thread.pinned_messages = thread.pinned_messages.filter((pin) => pin.message_id !== message.id);
  const emptied = { blocks: [], attachments: [], reactions: [], link_previews: [] };
  reviseMessage(state, thread, message, { ...emptied, deleted_at: iso(state.clock.now()) });
  for (const later of thread.messages.slice(positionOf(thread, message.id))) {
    if (later.reply_to?.message_id === message.id)
      reviseMessage(state, thread, later, { reply_to: quoteOf(message) });
  }
  return message;
}

/** A person has one reaction to a message at most. */
export function setReaction(
  state: ChatState,
  thread: ThreadRecord,
  account: Account,
  messageId: string | undefined,
  reaction?: string,
): MessageRecord {
  const message = messageOf(thread, messageId);
  if (message.deleted_at) refuse(410, "message_deleted");
  const others = message.reactions.filter(({ user_id }) => user_id !== account.id);
  return reviseMessage(state, thread, message, {
    reactions: reaction ? [...others, { user_id: account.id, reaction }] : others,
  });
}

/** Removes messages without a trace, as moderation does. Clients learn of it only by the history's revision. */
export function rewriteHistory(state: ChatState, thread: ThreadRecord, removedIds: readonly string[]): void {
  thread.messages = thread.messages.filter(({ id }) => !removedIds.includes(id));
  thread.history_revision += 1;
  state.announce(thread);
}

function announceMessage(state: ChatState, thread: ThreadRecord, message: MessageRecord): void {
  state.tellMembers(thread, () => ({ type: "message_persisted", message }));
  state.announce(thread);
}

function ownMessage(thread: ThreadRecord, author: Account, messageId: string | undefined): MessageRecord {
  const message = messageOf(thread, messageId);
  return message.role === "user" && message.user_id === author.id ? message : refuse(403, "not_the_author");
}

function quoteOf(message: MessageRecord): Quote {
  const picture = message.attachments.find(({ mime_type }) => mime_type.startsWith("image/"));
  const attached = picture ? "image" : "file";
  return {
    message_id: message.id,
    kind: textOf(message) === "" && message.attachments.length > 0 ? attached : "text",
    preview: previewOf(message),
    sender_id: message.user_id,
    thumbnail: picture && { url: picture.url },
    deleted: message.deleted_at !== undefined,
  };
}

function mentionsIn(state: ChatState, thread: ThreadRecord, text: string) {
  const names: readonly string[] = text.toLowerCase().match(/(?<=(?:^|\s)@)\w+/g) ?? [];
  return [...thread.members.keys()].flatMap((user_id) => {
    const username = state.accounts.byId(user_id)?.username;
    return username && names.includes(username) ? [{ user_id, username }] : [];
  });
}
