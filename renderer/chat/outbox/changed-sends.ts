import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { StoredSend } from "@/renderer/chat/storage/stored-shapes";

/** A message with other words, in its row and as it is posted. A link's preview stands for the old ones. */
export function reworded<Send extends StoredSend>(send: Send, text: string): Send {
  const { request } = send;
  if (request.kind === "forward") return send;
  const blocks = request.body.blocks.map((block) => (block.type === "text" ? { ...block, text } : block));
  const body = { ...request.body, blocks, pasted_link_preview: undefined };
  return { ...send, text, linkPreview: undefined, request: { ...request, body } };
}

/** A message with its files as the service knows them. */
export function withAttachments<Send extends StoredSend>(
  send: Send,
  attachments: readonly MessageAttachment[],
): Send {
  const { request } = send;
  if (request.kind === "forward") return send;
  const body = { ...request.body, attachment_ids: attachments.map(({ id }) => id) };
  return { ...send, attachments, request: { ...request, body } };
}
