/*
 * Turns each outgoing send into one entry at the end of the transcript, made of an attachments
 * row, a text row and a row for each pasted text, as far as the send has them. The last of these
 * rows carries the delivery state. That state depends on `now` as well as on the send, so the same
 * send can yield different rows later, and `slowAt` tells when to build again.
 */
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { isBlank } from "./editable-message";
import { currentQuote, showsAsEmoji } from "./message-rows";
import { END_ID, type Entry } from "./place-entry";
import type { RowContext } from "./row-context";
import type { AttachmentsRow, PendingSend, TextRow } from "./transcript-row";

export const SLOW_SEND_MS = 4_000;

/** The viewer's messages that are still on their way. */
export function sendEntries(
  sends: readonly OutgoingSend[],
  isShared: boolean,
  context: RowContext,
  now: number,
): Entry[] {
  const isSurelyInView = !context.mayFoldReplies || !sends.at(-1)?.replyTo;
  const canHaveReceipt = isShared && (context.isReplyChain || isSurelyInView);
  // One failed or uncertain send among them is enough to reserve no space for a receipt.
  const expectsReceipt = canHaveReceipt && sends.every(({ deliveryState }) => deliveryState === "sending");
  return sends.flatMap((send) => {
    const { clientId } = send;
    const rows = sendRows(send, context);
    // The last row is taken off and put back with the delivery state, so the state shows once,
    // below the whole send. A send without rows gives no entry.
    const last = rows.pop();
    if (!last) return [];
    const delivery = deliveryOf(send, now);
    const reservesReadSpace =
      (expectsReceipt && send === sends.at(-1) && delivery === "sending") || undefined;
    const pending = { clientId, delivery, exceedsDraft: exceedsDraft(send) || undefined };
    rows.push({ ...last, pending, reservesReadSpace });
    return [{ id: END_ID, key: clientId, at: send.createdAt.getTime(), rows }];
  });
}

/** When a send will turn slow, unless it has or never can. */
export function slowAt({ deliveryState, createdAt }: OutgoingSend, now: number): number | undefined {
  // A send created at 10_000 yields 14_000 while `now` is at most 13_999. From 14_000 on it yields
  // undefined, which `deliveryOf` reads as slow.
  const at = createdAt.getTime() + SLOW_SEND_MS;
  return deliveryState === "sending" && now < at ? at : undefined;
}

function deliveryOf(send: OutgoingSend, now: number): PendingSend["delivery"] {
  if (send.deliveryState === "sending") return slowAt(send, now) === undefined ? "slow" : "sending";
  return send.deliveryState === "uncertain" ? "unconfirmed" : "failed";
}

/** Whether no composer could have it. A forward's files are another message's. */
export function exceedsDraft({
  forwarded,
  attachments,
  gif,
  walletFill,
  connectorRegistration,
}: OutgoingSend): boolean {
  // Being forwarded isn't enough: a forward of text alone doesn't count.
  return (forwarded && attachments.length > 0) || Boolean(gif ?? walletFill ?? connectorRegistration);
}

function sendRows(send: OutgoingSend, context: RowContext): (TextRow | AttachmentsRow)[] {
  const { clientId, attachments, gif, pastedTexts, walletFill: walletReceipt } = send;
  const own = { sender: "own", author: context.viewerId, startsRun: false } as const;
  // Blank text falls back to the receipt's label, and with neither there is no text row.
  const text = isBlank(send.text) ? (walletReceipt?.label ?? "") : send.text;
  const hasText = !isBlank(text);
  const hasDeck = attachments.length > 0 || gif !== undefined;
  const quote = currentQuote(send.replyTo, context);
  const rows: (TextRow | AttachmentsRow)[] = [];

  if (hasDeck) {
    const continues = hasText || pastedTexts.length > 0;
    const key = `${clientId}:attachments`;
    rows.push({ ...own, kind: "attachments", key, cardId: "attachments", attachments, gif, continues });
  }
  if (hasText) {
    // A link preview or emoji display is given only to text that stands without files or pasted
    // texts.
    const isAlone = !hasDeck && pastedTexts.length === 0;
    rows.push({
      ...own,
      kind: "text",
      key: `${clientId}:0`,
      text,
      mentions: "unresolved",
      quote,
      walletReceipt,
      linkPreview: isAlone ? send.linkPreview : undefined,
      emoji: (isAlone && showsAsEmoji({ text, quote, walletReceipt })) || undefined,
    });
  }
  // Suffix 0 belongs to the typed text even when there is none, so pasted texts count from 1 and
  // their keys don't shift.
  for (const [place, { text, wordCount }] of pastedTexts.entries())
    rows.push({ ...own, kind: "text", key: `${clientId}:${place + 1}`, text, pasted: { wordCount } });

  const [first] = rows;
  // The quote belongs to the text row if there is one. Otherwise the first row takes it, so a
  // reply made only of files still shows what it answers.
  if (first)
    rows[0] = { ...first, forwarded: send.forwarded || undefined, quote: hasText ? first.quote : quote };
  return rows;
}
