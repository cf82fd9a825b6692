import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { Message } from "@/renderer/chat/model/message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { pastedTextLabel } from "@/renderer/transcript/files/pasted-text-labels";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { plainPreviewText } from "@/renderer/transcript/rich-text/plain-preview-text";

const TEXT_CHARACTERS = { most: 40, least: 12, together: 240 };

/**
 * All that goes with a message of several parts, such as “4 photos · “Look at this one””. The person has chosen one of them,
 * and the service deletes and forwards whole messages only. Nothing for a single part, which speaks for itself.
 */
export function messageContents({
  attachments,
  blocks,
  linkPreviews,
  walletFill,
}: Message): string | undefined {
  // Its words are for the assistant.
  if (walletFill) return undefined;
  const texts = blocks.filter(({ type }) => type === "text").length;
  const { most, least, together } = TEXT_CHARACTERS;
  // An answer can have dozens, and the dialogs have more to show.
  const longest = Math.max(least, Math.min(most, together / texts));
  const parts = [
    ...(attachments.length > 0 ? [attachmentsText(attachments)] : []),
    ...blocks.flatMap((block) => partText(block, longest) ?? []),
  ];
  const [preview] = linkPreviews;
  // The card of a link stands by itself, and is part of its text.
  const hasCards = preview && (preview.remainingText || preview.additionalPreviews.length > 0);
  return parts.length > 1 || attachments.length > 1 || hasCards ? parts.join(" · ") : undefined;
}

export function attachmentsText(attachments: readonly MessageAttachment[]): string {
  const [first, ...others] = attachments;
  const count = attachments.length;
  if (attachments.every(({ mimeType }) => /^image\//i.test(mimeType)))
    return rendererCopy["chat.message.contents.photos"]({ count });
  if (!first || others.length > 0) return rendererCopy["chat.draft.attachments"]({ count });
  if (/^video\//i.test(first.mimeType)) return rendererCopy["chat.reply.preview.video"];
  return first.document?.title ?? safeFilename(first.filename);
}

function partText(block: ContentBlock, longest: number): string | undefined {
  if (block.type === "gif") return rendererCopy["chat.reply.preview.gif"];
  if (block.type === "pastedText") return pastedTextLabel(block.wordCount);
  const text = block.type === "text" && plainPreviewText(block.text, longest);
  return text ? quoted(text) : undefined;
}

export function quoted(text: string): string {
  return rendererCopy["chat.message.contents.text"]({ text });
}
