import type { Message } from "@/renderer/chat/model/message";
import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const ATTACHMENT = "attachment:";

/** By this id a single file of a message is pinned. */
export function attachmentCardId(attachmentId: string): string {
  return ATTACHMENT + attachmentId;
}

export function isAttachmentCard(cardId: string): boolean {
  return cardId.startsWith(ATTACHMENT);
}

/** Whether the message has this file, and is done. */
export function isPinnable(
  { attachments, status, deletedAt, internal, role }: Message,
  cardId: string,
): boolean {
  if (status !== "completed" || deletedAt || internal || !["user", "assistant"].includes(role)) return false;
  return attachments.some(({ id }) => attachmentCardId(id) === cardId);
}

/** The file that a pin stands for, in its message. */
export function pinnedAttachment({ cardId }: Pick<PinnedMessage, "cardId">, { attachments }: Message) {
  if (!isAttachmentCard(cardId)) return attachments.find((file) => file.document);
  return attachments.find(({ id }) => attachmentCardId(id) === cardId);
}

export function pinTitle({ document, poll, text }: PinnedMessage): string {
  return document?.title || poll?.question || text || rendererCopy["widget.pinned_message.generic"];
}
