/*
 * Turns stored chats and messages into the records that the client reads, with names and pictures
 * looked up in the address book. People in a chat and the sender of a message both go through
 * describePerson, where a handle without a card gets a null name and no picture.
 */
import type { MessagesChat, MessagesMessage, MessagesPerson } from "@/packages/desktop-contract/messages";
import { findCard, fullName, portraitOf } from "./contacts";
import { type Chat, type Message, newestOf, sizeOf, typeOf } from "./messages-store";

const AVATAR_SIDE = 96;
/**
 * How long a message of one's own counts as "pending". The state isn't stored but follows from the
 * age at each reading: 1499 ms is still pending, 1500 is "sent".
 */
const DELIVERY_MS = 1500;

export async function describeChat(chat: Chat): Promise<MessagesChat> {
  // A chat without messages gets null for last_at, and newestOf isn't asked about it.
  const { id, name, isGroup, people, transport, unread, messages } = chat;
  return {
    id,
    name,
    participants: await Promise.all(people.map(describePerson)),
    group: isGroup,
    service: transport,
    last_message_transport: transport,
    last_at: messages.length > 0 ? new Date(newestOf(chat)).toISOString() : null,
    unread,
  };
}

export const describeInboxChat = async (chat: Chat) => ({
  ...(await describeChat(chat)),
  local_id: String(chat.row),
});

/**
 * A chat without a name is called after its people, each by the name on the card or else by the
 * bare handle.
 */
export const titleOf = ({ name, people }: Chat) =>
  name ?? people.map((handle) => nameOf(handle) ?? handle).join(", ");

export async function describeMessage(
  { transport }: Chat,
  { row, id, at, from, text, files }: Message,
  length = Infinity,
): Promise<MessagesMessage> {
  // The sizes are read side by side, and Promise.all below keeps the order of the files.
  const attachments = files.map(async (file) => ({
    name: file.name,
    type: typeOf(file),
    id: String(file.row),
    size: await sizeOf(file),
  }));
  // The text is cut to `length`, and `truncated` compares with the whole of it: "Message 1" at
  // length 5 gives "Messa" and true. Infinity, the default, cuts nothing.
  return {
    id,
    local_id: String(row),
    at: new Date(at).toISOString(),
    from_me: from === null,
    ...(from === null && { delivery: Date.now() - at < DELIVERY_MS ? "pending" : "sent" }),
    transport,
    sender: from === null ? null : await describePerson(from),
    text: text.slice(0, length),
    truncated: text.length > length,
    attachments: await Promise.all(attachments),
  };
}

async function describePerson(handle: string): Promise<MessagesPerson> {
  const portrait = await portraitOf(findCard(handle), AVATAR_SIDE);
  return {
    handle,
    name: nameOf(handle),
    ...(portrait && { avatar_url: `data:image/jpeg;base64,${portrait.toString("base64")}` }),
  };
}

function nameOf(handle: string): string | null {
  const card = findCard(handle);
  return card ? fullName(card) : null;
}
