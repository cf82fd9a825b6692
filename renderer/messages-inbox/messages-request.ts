import { type MessagesRequest, messagesRequestSchema } from "@/packages/desktop-contract/messages";
import type { Draft } from "@/renderer/chat/model/draft";

/** The same for drafts that say the same. */
export function messagesSendKey(draft: Draft): string {
  const { attachments, replyTo } = draft;
  return JSON.stringify([textOf(draft), attachments.map(({ id }) => id), replyTo?.messageId]);
}

export type SendTarget = Readonly<{ chat_id: string } | { recipient: string }>;

/** Nothing for a draft that Messages doesn't take, such as one with too long a text. */
export function messagesSendRequest(target: SendTarget, draft: Draft): MessagesRequest | undefined {
  const text = textOf(draft);
  const attachments = draft.attachments.map(({ filename, url }) => ({
    name: filename,
    content: url?.match(/^data:[^,]*;base64,/) ? url.slice(url.indexOf(",") + 1) : undefined,
  }));
  if (!text && attachments.length === 0) return undefined;
  const op = "recipient" in target ? "inbox_send_new" : "inbox_send";
  return messagesRequestSchema.safeParse({ op, ...target, text, attachments }).data;
}

/** Messages knows no cards, so a pasted text goes as what it is. */
function textOf({ text, pastedTexts }: Draft): string {
  return [text.trim(), ...pastedTexts.map((pasted) => pasted.text.trim())].filter(Boolean).join("\n\n");
}
