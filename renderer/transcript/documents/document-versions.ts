import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { Message } from "@/renderer/chat/model/message";
import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { attachmentCardId } from "@/renderer/transcript/pins/pinned-cards";

/** The newest version of an open file that any message has. */
export function latestDocumentVersion(
  file: MessageAttachment,
  messages: readonly Pick<Message, "attachments">[],
): MessageAttachment {
  let latest = file;
  for (const { attachments } of messages) {
    for (const each of attachments) {
      if (each.id === file.id && each.document && revisionOf(each) >= revisionOf(latest)) latest = each;
    }
  }
  return latest;
}

/** What the reader is told: a pin may know of a newer one than the messages that are loaded. */
export function documentRevisionOf(
  file: MessageAttachment,
  pins: readonly Pick<PinnedMessage, "cardId" | "document">[],
): number {
  const ofPins = pins.filter(({ cardId }) => cardId === attachmentCardId(file.id));
  return Math.max(revisionOf(file), ...ofPins.map(revisionOf));
}

function revisionOf({ document }: Readonly<{ document?: Readonly<{ revision?: number }> }>): number {
  return document?.revision ?? 0;
}
