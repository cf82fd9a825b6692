import type { MessageAttachment } from "./attachment";
import { isInternalMessage, type Message, type ReplyTarget } from "./message";

/** One card of a message, as the card names itself. */
export type CardTarget = Readonly<{
  messageId: string;
  cardId: string;
  title: string;
  senderId?: string;
  thumbnailUrl?: string;
}>;

type Quote = Pick<ReplyTarget, "kind" | "preview" | "thumbnail">;

const PREVIEW_CHARACTERS = 200;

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
  return { messageId, cardId, kind: "card", preview: shorten(title), senderId, thumbnail };
}

export function replyTargetsEqual(
  a: Pick<ReplyTarget, "messageId" | "cardId"> | undefined,
  b: Pick<ReplyTarget, "messageId" | "cardId"> | undefined,
): boolean {
  return a?.messageId === b?.messageId && a?.cardId === b?.cardId;
}

function quoteOf({ blocks, attachments, phoneCall }: Message): Quote | undefined {
  const attached = attachments[0] && quoteOfAttachment(attachments[0]);
  const texts = blocks.flatMap((block) => (block.type === "text" ? [block.text] : []));
  const text =
    shorten(texts.join(" ")) || shorten(blocks.find((block) => block.type === "pastedText")?.text ?? "");
  if (text) return { kind: "text", preview: text, thumbnail: attached?.thumbnail };
  if (attached) return attached;
  for (const block of blocks) {
    if (block.type === "gif") return { kind: "gif", preview: block.title ?? "" };
    if (block.type === "toolUse" && block.display === "card") return { kind: "card", preview: block.label };
  }
  return phoneCall && { kind: "card", preview: phoneCall.title };
}

function quoteOfAttachment({ document, mimeType, filename, previews, url }: MessageAttachment): Quote {
  if (document) return { kind: "document", preview: document.title };
  const kind =
    (["image", "video", "audio"] as const).find((each) => mimeType.startsWith(`${each}/`)) ?? "file";
  const picture = previews?.[0]?.url ?? (kind === "image" ? url : undefined);
  return { kind, preview: filename, thumbnail: picture ? { url: picture } : undefined };
}

function shorten(text: string): string {
  const line = text.trim().replace(/\s+/g, " ");
  // By code points, so that the cut never falls inside an emoji's surrogate pair.
  return [...line.slice(0, 2 * PREVIEW_CHARACTERS)].slice(0, PREVIEW_CHARACTERS).join("");
}
