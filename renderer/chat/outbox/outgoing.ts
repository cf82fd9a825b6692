/*
 * Builds the record of a send about to go out, from a draft or from a message being forwarded.
 * Each record pairs what its row shows with the request to post, and starts as "sending". Storing
 * and posting are left to the caller.
 */
import type { PageContext, SendDraft } from "@/renderer/chat/model/draft";
import { toLinkPreview } from "@/renderer/chat/model/link-preview";
import type { Message } from "@/renderer/chat/model/message";
import type { StoredSend } from "@/renderer/chat/storage/stored-shapes";
import { encodeMessageBody } from "@/renderer/chat/wire/message-body";
import { contentOf } from "./draft-content";

/**
 * For a draft, the same `clientId` goes into the record and the encoded body.
 */
type Stamp = Readonly<{ clientId: string; createdAt: Date }>;

/** Throws for a draft that the service would never take. */
export function sendOfDraft(draft: SendDraft, stamp: Stamp, pageContext?: PageContext): StoredSend {
  // The body is encoded from the draft, not from the record, so a later change of text must alter
  // both, as `reworded` does.
  const { gif, walletFill, connectorRegistration, pastedLinkPreview } = draft;
  return {
    ...contentOf(draft),
    ...stamp,
    gif,
    walletFill,
    connectorRegistration,
    linkPreview: pastedLinkPreview && toLinkPreview(pastedLinkPreview),
    deliveryState: "sending",
    forwarded: false,
    request: { kind: "message", body: encodeMessageBody(stamp.clientId, draft, pageContext) },
  };
}

/** The service makes the copy; the content here is only what its row shows meanwhile. */
export function forwardOf(
  { id, threadId, blocks, attachments, linkPreviews }: Message,
  stamp: Stamp,
): StoredSend {
  // Pasted texts are numbered after filtering: in message "m1", blocks text, pastedText,
  // pastedText give ids "m1:0" and "m1:1". Only the first GIF and first link preview are shown.
  return {
    ...stamp,
    text: blocks.flatMap((block) => (block.type === "text" ? [block.text] : [])).join("\n\n"),
    attachments,
    pastedTexts: blocks
      .filter((block) => block.type === "pastedText")
      .map(({ text, preview, wordCount }, index) => ({ id: `${id}:${index}`, text, preview, wordCount })),
    gif: blocks.find((block) => block.type === "gif"),
    linkPreview: linkPreviews[0],
    deliveryState: "sending",
    forwarded: true,
    request: { kind: "forward", threadId, messageId: id },
  };
}
