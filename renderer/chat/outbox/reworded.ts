import type { StoredSend } from "@/renderer/chat/storage/stored-shapes";

/** A message with other words, in its row and as it is posted. A link's preview stands for the old ones. */
export function reworded<Send extends StoredSend>(send: Send, text: string): Send {
  const { request } = send;
  if (request.kind === "forward") return send;
  const blocks = request.body.blocks.map((block) => (block.type === "text" ? { ...block, text } : block));
  const body = { ...request.body, blocks, pasted_link_preview: undefined };
  return { ...send, text, linkPreview: undefined, request: { ...request, body } };
}
