import type { ReactNode } from "react";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { incomingCallNoticeLabels } from "@/renderer/calls/texts/incoming-call-texts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { VeskWordmark } from "@/renderer/design/foundation/brand/product-marks";
import { AnswerCallIcon, HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { CallControlButton, type CallControlStyle } from "./call-control-button";
import { CallLivePulse } from "./call-live-pulse";
import styles from "./ringing-card.module.css";

export type RingingCall = Readonly<{
  /** Of the thread, or the caller's name. */
  title: string;
  picture: ReactNode;
  /** Between two people. */
  isDirect: boolean;
  /** What kind of call it is. */
  line: string;
  onAnswer(): void;
  onDecline(): void;
}>;

const REPORTED = { look: "incoming" };

/** What the floating call window shows while somebody calls. */
export function RingingCard({ ringing }: Readonly<{ ringing: RingingCall }>) {
  const { picture, isDirect, onAnswer, onDecline } = ringing;
  const track = useTrackAction();
  const title = ringing.title || GROUP_CALL_COPY.title;
  const { line, answer, decline } = incomingCallNoticeLabels(isDirect, ringing.line);
  return (
    <section
      aria-label={`${GROUP_CALL_COPY.incomingCall}: ${title}, ${line}`}
      className={classNames(ARRIVAL_STYLES.seen, styles.card)}
    >
      <div className={styles.header}>
        <VeskWordmark height={13} />
        <span aria-hidden="true">·</span>
        {GROUP_CALL_COPY.incomingCall}
      </div>
      <div className={styles.caller}>
        <div className={styles.picture}>
          {picture}
          <CallLivePulse />
        </div>
        <TruncatedText dir="auto" className={styles.title}>
          {title}
        </TruncatedText>
        <div className={styles.line}>
          <span className={styles.dot} />
          <TruncatedText>{line}</TruncatedText>
        </div>
      </div>
      <div className={styles.actions}>
        <RingingAction
          label={decline}
          style="hangUp"
          onClick={track("call_decline", () => onDecline(), REPORTED)}
        >
          <HangUpIcon size={20} />
        </RingingAction>
        <RingingAction
          label={answer}
          style="answer"
          onClick={track("call_answer", () => onAnswer(), REPORTED)}
        >
          <AnswerCallIcon size={20} />
        </RingingAction>
      </div>
    </section>
  );
}

type ActionProps = Readonly<{
  label: string;
  style: CallControlStyle;
  onClick(): void;
  /** The icon. */
  children: ReactNode;
}>;

function RingingAction({ label, style, onClick, children }: ActionProps) {
  return (
    <div className={styles.action}>
      <CallControlButton label={label} style={style} tooltipSide="none" onClick={() => onClick()}>
        {children}
      </CallControlButton>
      <span aria-hidden="true">{label}</span>
    </div>
  );
}
