import { type SubmitEvent, useState } from "react";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { submitByEnter } from "@/renderer/design/composites/fields/field-keys";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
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

/** From then on an answer is on its way like any other message, and the next one can be written. */
const PATIENCE_MS = 5000;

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
  const [answeredId, setAnsweredId] = useState<string>();
  const lifetime = useLifetimeController();
  const asked = useAsked(call);
  /** When the last text was begun, and for what. Whatever else is said meanwhile makes that no other question. */
  const [begun, setBegun] = useState<Partial<typeof asked> & Readonly<{ at?: number }>>({});
  if (begun.id !== asked?.id) {
    setBegun({ at: begun.at, ...asked });
    setFailed(false);
  }
  // Its words may have come only in part at first.
  const latest = call.lines.find(({ id }) => id === begun.line?.id) ?? begun.line;
  const terms = useReadTerms([latest?.text.trim()], begun.at);
  const track = useTrackAction();
  const label = rendererCopy["chat.phone_call.reply_placeholder"];
  useHoldDialogUnsaved(written.trim() !== "");

  async function send(): Promise<void> {
    const text = written.trim();
    if (!text || !onAnswer || isSending) return;
    setFailed(false);
    if (!terms.holds()) return;
    setSending(true);
    setWritten("");
    const patience = setTimeout(() => setSending(false), PATIENCE_MS);
    // The words of a question may never come. Whoever has answered the last one means this one.
    const isOld = asked?.id === undefined || asked.id === answeredId;
    const id = isOld ? call.question?.id : asked.id;
    const wasSent = await onAnswer(text, id, lifetime.current.signal);
    clearTimeout(patience);
    if (wasSent) setAnsweredId(asked?.id);
    else {
      setWritten((newer) => newer || text);
      setFailed(true);
    }
    setSending(false);
  }

  if (!isAsked && !written && !isSending) return null;
  const notice = hasFailed ? rendererCopy["messages.code_review.failed"] : written && terms.notice;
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
        <TextArea
          label={label}
          rows={1}
          placeholder={label}
          value={written}
          dir="auto"
          autoComplete="off"
          className={styles.field}
          onKeyDown={submitByEnter}
          onValueChange={(text) => {
            if (!written) setBegun({ at: performance.now(), ...asked });
            setWritten(text);
          }}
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

/** The question whose words have come. Its id can come before them, and nobody answers what they haven't read. */
function useAsked({ question, lines }: PhoneCallRecord) {
  const line = lines.findLast(({ speaker }) => speaker === "business");
  const [asked, setAsked] = useState<Readonly<{ id?: string; line?: typeof line }>>({});
  if (question && asked.line?.id !== line?.id) setAsked({ id: question.id, line });
  return question && asked;
}
