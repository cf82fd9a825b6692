import { isInternalMessage, type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { localTimeOf } from "@/renderer/platform/service-clock";

/** The words that an edit would replace. Nothing when the message has none that its author typed. */
export function editableTextOf(message: Message): string | undefined {
  const { role, deletedAt, forwarded, walletFill, connectorRegistration } = message;
  if (role !== "user" || deletedAt || forwarded || walletFill || connectorRegistration) return undefined;
  return writtenTextOf(message) || undefined;
}

/** The viewer's newest message that has words, while it can still be edited. */
export function lastEditableMessage(
  messages: readonly Message[],
  viewerId: string,
  now: Date | number,
): Readonly<{ messageId: string; text: string }> | undefined {
  const message = messages.findLast(
    (each) => (each.userId ?? viewerId) === viewerId && !isInternalMessage(each) && editableTextOf(each),
  );
  if (!message?.editableUntil || localTimeOf(message.editableUntil.getTime()) <= Number(now))
    return undefined;
  return { messageId: message.id, text: writtenTextOf(message) };
}

export function isBlank(text: string): boolean {
  return !/\S/.test(text);
}
