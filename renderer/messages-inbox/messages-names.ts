import type { MessagesPerson } from "@/packages/desktop-contract/messages";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";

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
