/*
 * Chooses how a transcript row is drawn. Tool rows go to their own content, and text that has
 * words to show goes into a bubble, with its link cards above or below. What is left stands in the
 * frame without a bubble: attachments, referrals, wallet receipts, pasted text, and links with
 * nothing written around them. `hasBubble` makes that choice for text rows, and the last branch
 * relies on it, since it draws no plain text of its own.
 */
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { BubbleRow } from "@/renderer/transcript/bubbles/bubble-row";
import type { FrameProps } from "@/renderer/transcript/bubbles/frame-props";
import { MessageText } from "@/renderer/transcript/bubbles/message-text";
import { PastedTextCard } from "@/renderer/transcript/files/pasted-text-card";
import { LinkCard } from "@/renderer/transcript/links/link-card";
import { LateContent } from "@/renderer/transcript/motion/late-content";
import { CallSummary } from "@/renderer/transcript/notices/call-summary";
import { CallTranscriptFold } from "@/renderer/transcript/notices/call-transcript-fold";
import { ReferralChatCard } from "@/renderer/transcript/notices/referral-chat-card";
import { WalletReceiptNote } from "@/renderer/transcript/notices/wallet-receipt-note";
import type { MessageRow, Sender, TextRow } from "@/renderer/transcript/rows/transcript-row";
import { isAssistant } from "@/renderer/transcript/senders/thread-people";
import { ToolRowContent } from "@/renderer/transcript/tools/tool-row-content";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { MessageAttachments } from "./message-attachments";
import styles from "./message-content.module.css";
import { ReplyQuote } from "./reply-quote";

type Props = Readonly<{ row: MessageRow; frame: FrameProps; actions: TranscriptActions }>;

/** What a row shows, in its frame. */
export function MessageContent({ row, frame, actions }: Props) {
  if (row.kind === "tool") {
    return (
      <BubbleRow {...frame}>
        <ToolRowContent row={row} toolCards={actions.toolCards} />
      </BubbleRow>
    );
  }
  // Must come before the general return: a plain text that got that far would match none of the
  // cases there and leave an empty frame.
  if (row.kind === "text" && hasBubble(row)) return textBubble(row, frame);

  // The quote is drawn on its own here, as there is no bubble to hold it. Attachments in one's own
  // message get no `reportableMessageId`.
  return (
    <BubbleRow {...frame}>
      <div className={styles.pieces} data-side={frame.sender}>
        {row.quote && <ReplyQuote target={row.quote} standalone={frame.sender} />}
        {row.kind === "attachments" ? (
          <MessageAttachments
            attachments={row.attachments}
            gif={row.gif}
            onOpenImage={actions.onOpenImage}
            reportableMessageId={row.sender === "own" ? undefined : row.messageId}
          />
        ) : row.referral ? (
          <ReferralChatCard action={row.referral} text={row.text} onOpen={actions.onOpenReferralChat} />
        ) : row.walletReceipt ? (
          <WalletReceiptNote
            receipt={row.walletReceipt}
            sender={row.sender}
            onOpen={actions.onOpenWalletItem}
          />
        ) : row.pasted ? (
          <PastedTextCard text={row.text} wordCount={row.pasted.wordCount} />
        ) : (
          row.linkPreview && <LinkCards preview={row.linkPreview} side={frame.sender} />
        )}
      </div>
    </BubbleRow>
  );
}

function hasBubble({ referral, walletReceipt, pasted, linkPreview }: TextRow): boolean {
  // A link sent alone has no `remainingText`, so its card replaces the bubble. “Look” beside a
  // link leaves “Look” as the remaining text, and so there is a bubble with the card next to it.
  return !(referral || walletReceipt || pasted) && (!linkPreview || !!linkPreview.remainingText);
}

function textBubble(row: TextRow, frame: FrameProps) {
  const { linkPreview } = row;
  // With a preview this is the text that the card doesn't already stand for; without one it is the
  // whole text of the row.
  const text = linkPreview?.remainingText ?? row.text;
  const cards = linkPreview && <LinkCards preview={linkPreview} side={frame.sender} />;
  // Other placements, “only” among them, put the cards below. `written` stays undefined while the
  // message is in progress, so a text that is still growing isn't passed as the finished one.
  const isAbove = linkPreview?.placement === "above";
  return (
    <MessageText
      {...frame}
      text={text}
      isPartial={row.isStreaming === true}
      isAnswer={isAssistant(row.author)}
      isPlain={row.isPlain}
      written={row.isInProgress ? undefined : text}
      mentions={row.mentions}
      messageId={row.messageId}
      emoji={row.emoji === true}
      quote={row.quote && <ReplyQuote target={row.quote} />}
      above={isAbove ? cards : undefined}
      below={isAbove ? undefined : cards}
      head={row.callSummary && <CallSummary call={row.callSummary} />}
      footer={
        row.callTranscript && <CallTranscriptFold key={row.callTranscript.id} file={row.callTranscript} />
      }
    />
  );
}

/**
 * The first preview carries the others in `additionalPreviews`, so both are put into one list. The
 * address is the key, which needs the addresses within a message to differ.
 */
function LinkCards({ preview, side }: Readonly<{ preview: LinkPreview; side: Sender }>) {
  return (
    <LateContent>
      <div className={styles.pieces} data-side={side} data-link-cards>
        {[preview, ...preview.additionalPreviews].map((each) => (
          <LinkCard key={each.url} preview={each} />
        ))}
      </div>
    </LateContent>
  );
}
