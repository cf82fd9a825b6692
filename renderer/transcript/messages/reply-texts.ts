/*
 * Turns a reply's target into the words that describe it: a snippet of its content and a caption
 * that names its author. Both cope with partial data and fall back to general phrases, so neither
 * caller has to handle a missing preview or name. The author is resolved in one place, which the
 * caption shares with other code.
 */
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { plainPreviewText } from "@/renderer/transcript/rich-text/plain-preview-text";
import { ASSISTANT_AUTHOR } from "@/renderer/transcript/rows/transcript-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";

/** One line that stands for the quoted message. */
export function replySnippet({ deleted, kind, preview, attachmentCount }: ReplyTarget): string {
  // Checked first, so that no leftover preview or attachment count of a deleted message is shown.
  if (deleted) return rendererCopy["chat.reply.preview.deleted"];
  // A count of 0 or none falls through to the kind. With a count of 3, an image reads as three
  // photos and any other kind as three attachments.
  if (attachmentCount) {
    const text = kind === "image" ? "chat.message.contents.photos" : "chat.draft.attachments";
    return rendererCopy[text]({ count: attachmentCount });
  }
  switch (kind) {
    // The fallback tests the converted text, as a preview may have nothing left once its
    // formatting is gone.
    case "text":
      return plainPreviewText(preview) || rendererCopy["chat.reply.preview.message"];
    // The file names of cameras say nothing.
    case "image":
    case "video":
      return rendererCopy[`chat.reply.preview.${kind}`];
    // Sound and other files are known by their names, so the preview is treated as a file name and
    // passes through `safeFilename` before it is shown.
    case "audio":
      return preview ? safeFilename(preview) : rendererCopy["chat.reply.preview.audio"];
    case "file":
      return preview ? safeFilename(preview) : rendererCopy["chat.reply.preview.message"];
    case "gif":
      return preview || rendererCopy["chat.reply.preview.gif"];
    default:
      return preview || rendererCopy["chat.reply.preview.message"];
  }
}

export function replyCaption(
  target: ReplyTarget,
  members: MemberDirectory | undefined,
  viewerId: string | undefined,
): string {
  const author = quotedAuthor(target);
  // The author is tested first because both ids can be undefined. Comparing them alone would then
  // call an unknown author the viewer.
  if (author && author === viewerId) return rendererCopy["chat.reply.caption.to_self"];
  const user = author && senderName(author, members, viewerId);
  return user
    ? rendererCopy["chat.reply.caption.to_user"]({ user })
    : rendererCopy["chat.reply.caption.fallback"];
}

/** A deleted message may have lost its sender, which doesn't make it the assistant's. */
export function quotedAuthor({ senderId, deleted }: ReplyTarget): string | undefined {
  // A missing sender means the assistant unless the message is deleted. A sender that is still
  // known is kept in both cases.
  return senderId ?? (deleted ? undefined : ASSISTANT_AUTHOR);
}
