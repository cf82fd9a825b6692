import type { Draft } from "@/renderer/chat/model/draft";
import { replyTargetsEqual } from "@/renderer/chat/model/reply-target";

/** What the thread list shows of a draft. */
export type DraftSummary = Readonly<{
  text: string;
  /** Something was said that has no words yet. */
  isSpoken?: boolean;
  attachmentCount: number;
  onlyReply: boolean;
}>;

export function hasContent({ text, attachments, pastedTexts, replyTo }: Draft): boolean {
  return text.trim() !== "" || attachments.length > 0 || pastedTexts.length > 0 || replyTo !== undefined;
}

/** What the person would miss of something begun in a place of its own. `prompt` is what the client has written there for them. */
export function ownPartOf({
  text,
  attachments,
  pastedTexts,
  prompt,
}: Draft & Readonly<{ prompt?: string }>): Draft {
  return { text: text.trim() === prompt?.trim() ? "" : text, attachments, pastedTexts };
}

export function draftsEqual(a: Draft, b: Draft): boolean {
  return (
    a.text === b.text &&
    haveSameIds(a.attachments, b.attachments) &&
    haveSameIds(a.pastedTexts, b.pastedTexts) &&
    replyTargetsEqual(a.replyTo, b.replyTo)
  );
}

/** Without what a stored draft or a send carries besides. */
export function contentOf({ text, attachments, pastedTexts, replyTo }: Draft): Draft {
  return { text, attachments, pastedTexts, ...(replyTo && { replyTo }) };
}

/** Pasted texts count as attachments, as the composer shows them. */
export function summarizeDraft(draft: Draft, isSpoken = false): DraftSummary | undefined {
  if (!isSpoken && !hasContent(draft)) return undefined;
  const text = draft.text.trim().replace(/\s+/g, " ");
  const attachmentCount = draft.attachments.length + draft.pastedTexts.length;
  return { text, isSpoken, attachmentCount, onlyReply: text === "" && attachmentCount === 0 };
}

function haveSameIds(a: readonly { id: string }[], b: readonly { id: string }[]): boolean {
  return a.length === b.length && a.every(({ id }, index) => id === b[index]?.id);
}
