import type { MessageAttachment } from "./attachment";
import { isInternalMessage, type Message, type ReplyTarget, writtenTextOf } from "./message";

/** One card of a message, as the card names itself. */
export type CardTarget = Readonly<{
  messageId: string;
  cardId: string;
  title: string;
  senderId?: string;
  thumbnailUrl?: string;
}>;

type Quote = Pick<ReplyTarget, "kind" | "preview" | "thumbnail" | "attachmentCount">;

/** Enough for a line, also where much of it is marks and addresses. */
const PREVIEW_LENGTH = 1000;

/**
 * Nothing for a message that can't be answered: a deleted one, a notice, one with nothing to quote. What a receipt says may
 * name something of its author's vault, so only a `viewerId` that is theirs gets the words.
 */
export function replyTargetOf(target: Message | CardTarget, viewerId?: string): ReplyTarget | undefined {
  if ("cardId" in target) return replyTargetOfCard(target);
  if (target.deletedAt || target.role === "system" || isInternalMessage(target)) return undefined;
  const quote = quoteOf(target);
  const isOwn = viewerId !== undefined && (target.userId ?? viewerId) === viewerId;
  const words = target.walletFill && !isOwn ? { preview: "" } : {};
  return quote && { messageId: target.id, senderId: target.userId, ...quote, ...words };
}

export function replyTargetOfCard({
  messageId,
  cardId,
  title,
  senderId,
  thumbnailUrl,
}: CardTarget): ReplyTarget {
  const thumbnail = thumbnailUrl ? { url: thumbnailUrl } : undefined;
  return { messageId, cardId, kind: "card", preview: beginningOf(title), senderId, thumbnail };
}

export function replyTargetsEqual(
  a: Pick<ReplyTarget, "messageId" | "cardId"> | undefined,
  b: Pick<ReplyTarget, "messageId" | "cardId"> | undefined,
): boolean {
  return a?.messageId === b?.messageId && a?.cardId === b?.cardId;
}

function quoteOf(message: Message): Quote | undefined {
  const { blocks, attachments, phoneCall } = message;
  const attached = quoteOfAttachments(attachments);
  const pasted = blocks.find((block) => block.type === "pastedText");
  const text = beginningOf(writtenTextOf(message)) || beginningOf(pasted?.text ?? "");
  if (text) return { kind: "text", preview: text, thumbnail: attached?.thumbnail };
  if (attached) return attached;
  for (const block of blocks) {
    if (block.type === "gif") return { kind: "gif", preview: block.title ?? "" };
    if (block.type === "toolUse" && block.display === "card") return { kind: "card", preview: block.label };
  }
  return phoneCall && { kind: "card", preview: phoneCall.title };
}

function quoteOfAttachments(attachments: readonly MessageAttachment[]): Quote | undefined {
  const [first, ...others] = attachments.map(quoteOfAttachment);
  if (!first || others.length === 0) return first;
  const isOfOneKind = others.every(({ kind }) => kind === first.kind);
  return { ...first, kind: isOfOneKind ? first.kind : "file", attachmentCount: attachments.length };
}

function quoteOfAttachment({ document, mimeType, filename, previews, url }: MessageAttachment): Quote {
  if (document) return { kind: "document", preview: document.title };
  const kind =
    (["image", "video", "audio"] as const).find((each) => mimeType.startsWith(`${each}/`)) ?? "file";
  const picture = previews?.[0]?.url ?? (kind === "image" ? url : undefined);
  return { kind, preview: filename, thumbnail: picture ? { url: picture } : undefined };
}

/** With its line feeds: only they tell where a heading or a table ends. */
function beginningOf(text: string): string {
  // The cut may have fallen inside an emoji.
  return text
    .trim()
    .slice(0, PREVIEW_LENGTH)
    .replace(/[\uD800-\uDBFF]$/, "");
}
