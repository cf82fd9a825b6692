import type { OutgoingSend, SendDraft } from "@/renderer/chat/model/draft";
import { isInternalMessage, type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { localTimeOf } from "@/renderer/platform/service-clock";

/** While a message is on its way, both ids are its client id. */
type EditableText = Readonly<{ messageId: string; clientId?: string; text: string; editableUntil?: Date }>;
type Sent = SendDraft & Partial<OutgoingSend>;

/** The words that an edit would replace. Nothing when the message has none that its author typed. */
export function editableTextOf(message: Message): string | undefined {
  const { role, deletedAt, forwarded, walletFill, connectorRegistration } = message;
  if (role !== "user" || deletedAt || forwarded || walletFill || connectorRegistration) return undefined;
  return writtenTextOf(message) || undefined;
}

export function editableMessage(message: Message): EditableText | undefined {
  const { id, clientId, editableUntil } = message;
  const text = editableTextOf(message);
  return text ? { messageId: id, clientId, text, editableUntil } : undefined;
}

/** The viewer's newest message that has words, on its way or while it can still be edited. */
export function lastEditableMessage(
  messages: readonly Message[],
  sends: readonly Sent[],
  viewerId: string,
  now: Date | number,
): EditableText | undefined {
  const message = messages.findLast(
    (each) => (each.userId ?? viewerId) === viewerId && !isInternalMessage(each) && editableTextOf(each),
  );
  const writtenAt = message ? localTimeOf(message.createdAt.getTime()) : 0;
  // One that failed stays behind while later ones arrive.
  const isLater = ({ deliveryState = "sending", createdAt }: Sent) =>
    deliveryState === "sending" || Number(createdAt) > writtenAt;
  const send = sends.findLast((each) => hasOwnWords(each) && isLater(each));
  if (send?.clientId) return { messageId: send.clientId, clientId: send.clientId, text: send.text };
  if (!message?.editableUntil || localTimeOf(message.editableUntil.getTime()) <= Number(now))
    return undefined;
  return editableMessage(message);
}

function hasOwnWords({ text, isHidden, forwarded, walletFill, connectorRegistration }: Sent): boolean {
  return !isBlank(text) && !isHidden && !forwarded && !walletFill && !connectorRegistration;
}

export function isBlank(text: string): boolean {
  return !/\S/.test(text);
}
