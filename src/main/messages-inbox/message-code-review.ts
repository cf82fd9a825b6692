import { randomUUID } from "node:crypto";
import type { MessageCodeReview } from "@/packages/desktop-contract/messages";

/** A message with a verification code. */
type MessageCode = Readonly<{ text: string; sender: string | null; at: string }>;

/**
 * Asks the person whether a web site gets the code. Without a clear yes before the signal aborts, the answer is no,
 * and the signal must abort at some point.
 */
export type ConfirmCode = (
  code: MessageCode,
  host: string,
  signal: AbortSignal,
  threadId: string | null,
) => Promise<boolean>;

export type MessageCodeReviewer = Readonly<{
  /** The review that waits for the person. */
  get(): MessageCodeReview | null;
  answer(id: string, approved: boolean): void;
  confirm: ConfirmCode;
}>;

/** Puts one code at a time before the person. `changed` tells that another review waits, or none. */
export function createMessageCodeReview(changed: () => void): MessageCodeReviewer {
  let waiting: Readonly<{ review: MessageCodeReview; settle(approved: boolean): void }> | undefined;

  return {
    get: () => waiting?.review ?? null,
    answer(id, approved) {
      if (waiting?.review.id === id) waiting.settle(approved);
    },
    async confirm({ text, sender, at }, host, signal, threadId) {
      if (threadId === null || signal.aborted || waiting) return false;
      return new Promise((resolve) => {
        const settle = (approved: boolean) => {
          signal.removeEventListener("abort", refuse);
          waiting = undefined;
          resolve(approved);
          changed();
        };
        const refuse = () => settle(false);
        signal.addEventListener("abort", refuse);
        waiting = { review: { id: randomUUID(), threadId, host, sender, at, text }, settle };
        changed();
      });
    },
  };
}
