import { type MessagesRequest, messagesRequestSchema } from "@/packages/desktop-contract/messages";
import type { Draft } from "@/renderer/chat/model/draft";
import { messagesText } from "@/renderer/platform/storage/messages-send-key";

export type SendTarget = Readonly<{ chat_id: string } | { recipient: string }>;

/** Nothing for a draft that Messages doesn't take, such as one with too long a text. */
export function messagesSendRequest(target: SendTarget, draft: Draft): MessagesRequest | undefined {
  const text = messagesText(draft);
  const attachments = draft.attachments.map(({ filename, url }) => ({
    name: filename,
    content: url?.match(/^data:[^,]*;base64,/) ? url.slice(url.indexOf(",") + 1) : undefined,
  }));
  if (!text && attachments.length === 0) return undefined;
  const op = "recipient" in target ? "inbox_send_new" : "inbox_send";
  return messagesRequestSchema.safeParse({ op, ...target, text, attachments }).data;
}
