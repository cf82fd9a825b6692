/*
 * Turns a draft into the request that hands it to Messages, and tells whether its text is over the
 * limit. Both take the text from `messagesText`, so the length that is checked is that of the text
 * sent.
 */
import {
  MAX_MESSAGES_TEXT,
  type MessagesRequest,
  messagesRequestSchema,
} from "@/packages/desktop-contract/messages";
import type { Draft } from "@/renderer/chat/model/draft";
import { messagesText } from "@/renderer/platform/storage/messages-send-key";

export type SendTarget = Readonly<{ chat_id: string } | { recipient: string }>;

/** The text that says so to the person names the limit, too. */
export function isTooLongForMessages(draft: Pick<Draft, "text" | "pastedTexts">): boolean {
  return messagesText(draft).length > MAX_MESSAGES_TEXT;
}

/** Nothing for a draft that Messages doesn't take. */
export function messagesSendRequest(target: SendTarget, draft: Draft): MessagesRequest | undefined {
  const text = messagesText(draft);
  // `data:image/png;base64,AAAA` gives `AAAA`; an attachment with another URL, or none, has no
  // content.
  const attachments = draft.attachments.map(({ filename, url }) => ({
    name: filename,
    content: url?.match(/^data:[^,]*;base64,/) ? url.slice(url.indexOf(",") + 1) : undefined,
  }));
  if (!text && attachments.length === 0) return undefined;
  const op = "recipient" in target ? "inbox_send_new" : "inbox_send";
  return messagesRequestSchema.safeParse({ op, ...target, text, attachments }).data;
}
