import type { Draft, PastedText, SendDraft } from "@/renderer/chat/model/draft";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import type { ComposerNotice, ComposerState } from "./composer-model";
import type { MessageEdit } from "./message-edits";

/** What the person has in hand, besides the uploads. */
export type Writing = Readonly<{
  text: string;
  cards: readonly PastedText[];
  replyTo?: ReplyTarget;
  /** While there is one, the field shows its text and the draft's waits. */
  edit?: MessageEdit;
  notice?: ComposerNotice;
  idea?: SendDraft["idea"];
  /** What `startPrompt` wrote. Until the person goes on with it, nothing of it is theirs. */
  prompt?: string;
  /** "voice" while nothing was typed since it was dictated. */
  source?: SendDraft["source"];
  celebration?: ComposerState["celebration"];
  /** What came back from sends, oldest first. The text begins with theirs until the person changes it. */
  returned?: readonly (Draft & Readonly<{ createdAt?: Date }>)[];
}>;

/** An edit stays open beside another draft. */
export function writingOf({ text, pastedTexts, replyTo }: Draft): Writing {
  const nothingElse = { notice: undefined, idea: undefined, prompt: undefined, source: undefined };
  return { text, cards: pastedTexts, replyTo, ...nothingElse, returned: undefined };
}
