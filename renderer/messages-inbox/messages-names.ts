import type { MessagesPerson } from "@/packages/desktop-contract/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { readableLine } from "@/renderer/platform/people/person";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import { type MessagesInboxChat, messagesChatTitle } from "./messages-chat";

/** Who isn't in the contacts goes by their number, as people write it. */
export const withName = (person: MessagesPerson): MessagesPerson => ({
  ...person,
  name: person.name || formatPhoneNumber(person.handle),
});

export function withNames<Chat extends Readonly<{ participants: readonly MessagesPerson[] }>>(chat: Chat) {
  return { ...chat, participants: chat.participants.map(withName) };
}

/** Messages names a chat without a name by the handles of its people. */
export const withReadableNumbers = (chatName: string) =>
  chatName.split(", ").map(formatPhoneNumber).join(", ");

/** Which way a message goes from here, and to whom, as far as the title doesn't say that. */
export function messagesChatWay(chat: MessagesInboxChat): string {
  const { group, participants } = chat;
  const receivers = participants.map(({ name, handle }) => (group && name) || formatPhoneNumber(handle));
  const isTitle = receivers.join(", ") === messagesChatTitle(chat);
  // Beside Arabic or Hebrew words, the parts of a number would change places without these marks.
  const named = isTitle ? [] : receivers.map((receiver) => `\u2068${readableLine(receiver)}\u2069`);
  return [rendererCopy["messages_inbox.title"], named.join(", ")].filter(Boolean).join(" · ");
}
