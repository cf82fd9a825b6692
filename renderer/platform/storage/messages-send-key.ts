/** What Messages gets of a draft. */
export type MessagesContent = Readonly<{
  text: string;
  attachments: readonly Readonly<{ id: string }>[];
  pastedTexts: readonly Readonly<{ text: string }>[];
  replyTo?: Readonly<{ messageId: string }>;
}>;

/** The same for drafts that say the same. */
export function messagesSendKey(draft: MessagesContent): string {
  const { attachments, replyTo } = draft;
  return JSON.stringify([messagesText(draft), attachments.map(({ id }) => id), replyTo?.messageId]);
}

/** Messages knows no cards, so a pasted text goes as what it is. */
export function messagesText({ text, pastedTexts }: Pick<MessagesContent, "text" | "pastedTexts">): string {
  return [text.trim(), ...pastedTexts.map((pasted) => pasted.text.trim())].filter(Boolean).join("\n\n");
}
