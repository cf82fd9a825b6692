import { type SubmitEvent, useRef, useState } from "react";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./phone-call.module.css";

/**
 * Answers the question with this id, or tells the assistant where there is none. False when nothing was sent. Missing
 * while nothing can be. `shown` ends with the form.
 */
export type PhoneCallAnswer = (
  text: string,
  questionId: string | undefined,
  shown: AbortSignal,
) => Promise<boolean>;

type Props = Readonly<{
  call: PhoneCallRecord;
  /** The other side waits for an answer. */
  isAsked: boolean;
  onAnswer: PhoneCallAnswer | undefined;
}>;

/**
 * Answers what the other side wants to know. A text that wasn't sent comes back, unless there is a new one. When the
 * question is answered elsewhere meanwhile, what was written stays, and can still be told to the assistant.
 */
export function PhoneCallReplyForm({ call, isAsked, onAnswer }: Props) {
  const [written, setWritten] = useState("");
  const [isSending, setSending] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const lifetime = useLifetimeController();
  const asked = useAsked(call);
  /** The question that the text is for. The next one's id can come before its words. */
  const questionId = useRef<string>(undefined);
  // Somebody who only listens reads one question after another.
  const terms = useReadTerms(written || isSending ? [asked?.words] : undefined);
  const track = useTrackAction();
  const label = rendererCopy["chat.phone_call.reply_placeholder"];
  useHoldDialogUnsaved(written.trim() !== "");

  function write(text: string): void {
    if (!written) questionId.current = call.question?.id;
    setWritten(text);
  }

  async function send(): Promise<void> {
    const text = written.trim();
    if (!text || !onAnswer || isSending) return;
    setFailed(false);
    if (!terms.holds()) {
      questionId.current = asked?.id;
      return;
    }
    setSending(true);
    setWritten("");
    const wasSent = await onAnswer(text, questionId.current, lifetime.current.signal);
    if (!wasSent) setWritten((newer) => newer || text);
    setFailed(!wasSent);
    setSending(false);
  }

  if (!isAsked && !written && !isSending) return null;
  const notice = hasFailed ? rendererCopy["messages.code_review.failed"] : terms.notice;
  return (
    <>
      {notice && <Notice className={styles.notice}>{notice}</Notice>}
      <form
        method="dialog"
        className={styles.reply}
        onSubmit={track("send", (event: SubmitEvent) => {
          event.preventDefault();
          void send();
        })}
      >
        <TextField
          label={label}
          placeholder={label}
          value={written}
          dir="auto"
          autoComplete="off"
          className={styles.field}
          onValueChange={write}
        />
        <IconButton
          type="submit"
          label={rendererCopy["common.action.send"]}
          variant="inverse"
          loading={isSending}
          disabled={written.trim() === "" || !onAnswer}
        >
          <SendIcon size={16} />
        </IconButton>
      </form>
    </>
  );
}

/** The question whose words have come, and these. Whatever else is said while they wait makes it no other question. */
function useAsked({ question, lines }: PhoneCallRecord) {
  const line = lines.findLast(({ speaker }) => speaker === "business");
  const [asked, setAsked] = useState<Readonly<{ id?: string; line?: typeof line }>>({});
  if (question && asked.id !== question.id && asked.line?.id !== line?.id)
    setAsked({ id: question.id, line });
  return question && { id: asked.id, words: asked.line?.text.trim() };
}
