/*
 * Asks whether a verification code from a message may be used, and passes the choice on. The outer
 * component keeps track of what the person has read, while the inner one holds the state of
 * answering and starts over with each review. A press goes through choose, which consults both
 * before it calls answer. Success changes nothing here, because the card waits for its review to
 * be taken away.
 */
import { use, useRef, useState } from "react";
import type { MessageCodeReview } from "@/packages/desktop-contract/messages";
import { createLogger } from "@/packages/log/logger";
import { OptionList } from "@/renderer/cards/kit/option-list";
import { type ReadTerms, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { dateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { useSecretInSight } from "@/renderer/platform/secrets-in-sight";
import { MessageBubble } from "@/renderer/transcript/bubbles/message-bubble";
import styles from "./code-review-card.module.css";

type Props = Readonly<{
  review: MessageCodeReview;
  /**
   * True lets the code be used and false turns it down. A rejected promise makes the card offer
   * another try.
   */
  answer(id: string, use: boolean): Promise<void>;
}>;

const log = createLogger("device");

/** Once the answer has arrived the review is over, and the card goes with it. */
export function CodeReviewCard({ review, answer }: Props) {
  const { host, sender, text } = review;
  // The next one can take the place of the one that is being read.
  const terms = useReadTerms([host, sender ?? undefined, text]);
  // The key resets the busy, failed and answered state when another review arrives. The terms live
  // one level up because they have to outlast that reset, or a swap under the pointer would go
  // unnoticed.
  return <CodeReview key={review.id} {...{ review, terms, answer }} />;
}

function CodeReview({ review, terms, answer }: Props & Readonly<{ terms: ReadTerms }>) {
  const { id, host, sender, at, text } = review;
  const [isBusy, setBusy] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  // A ref changes at once, whereas the busy state disables the buttons only after a render, and a
  // double press can come before that.
  const hasAnswered = useRef(false);
  const tellUnseen = useUnseenFailure();
  const timeFormat = use(TimeFormatContext);
  const track = useTrackAction();
  // This is NaN for text that isn't a date, and formatting NaN would throw, so the markup checks
  // for it first.
  const time = Date.parse(at);
  // It comes by itself, and would sign in anybody who reads it.
  useSecretInSight(true);

  async function choose(option: string): Promise<void> {
    // A press for terms that no longer hold sends nothing, whether it is use or cancel. The terms
    // are consulted only if no answer is under way.
    if (hasAnswered.current || !terms.holds()) return;
    hasAnswered.current = true;
    setBusy(true);
    setFailed(false);
    try {
      await answer(id, option === "use");
    } catch (error) {
      log.warning("Could not answer a verification code review", { error });
      // Only a failure opens the way for another try. After success the ref and the busy state
      // stay set, so no second answer can follow while the card is still on screen.
      hasAnswered.current = false;
      setFailed(true);
      setBusy(false);
      tellUnseen({ message: rendererCopy["messages.code_review.failed"], detail: host, error });
    }
  }

  return (
    <MessageBubble sender="other">
      <section aria-label={rendererCopy["messages.code_review.label"]} className={styles.review}>
        <p>{rendererCopy["messages.code_review.question"]({ host })}</p>
        <p className={styles.note}>{rendererCopy["messages.code_review.caution"]}</p>
        <p className={styles.note}>
          {sender
            ? rendererCopy["messages.code_review.sender"]({ sender })
            : rendererCopy["messages.code_review.unknown_sender"]}
          <br />
          {!Number.isNaN(time) &&
            rendererCopy["messages.code_review.received"]({ time: dateTimeFormat.format(time, timeFormat) })}
        </p>
        <blockquote dir="auto" data-dd-privacy="hidden" className={styles.message}>
          {text}
        </blockquote>
        {terms.notice && (
          <Notice variant="line">
            <span data-dd-privacy="hidden">{terms.notice}</span>
          </Notice>
        )}
        {hasFailed && <Notice variant="line">{rendererCopy["messages.code_review.failed"]}</Notice>}
      </section>
      <OptionList
        disabled={isBusy}
        options={[
          { id: "cancel", label: rendererCopy["common.action.cancel"] },
          { id: "use", label: rendererCopy["messages.code_review.use"] },
        ]}
        onSelect={(option) => track(`message_code_${option}`, () => void choose(option))()}
      />
    </MessageBubble>
  );
}
