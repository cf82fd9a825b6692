/*
 * Lays out a summary card: an optional eyebrow, a row with the mark beside the words, and a last
 * line for status and action. The card takes its mark props together as a rest object and hands
 * them to SummaryMark, reading only `ground` itself to flag the frame.
 */
import type { ReactNode, Ref } from "react";
import { ChevronForwardIcon, VaultIcon, WarningIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmedBadge } from "./confirmed-badge";
import { ToolCardFrame } from "./tool-card-frame";
import { ToolCardText, ToolCardTitle } from "./tool-card-text";
import styles from "./tool-summary-card.module.css";

export type SummaryStatus = Readonly<{ tone: "quiet" | "caution" | "failure"; text: string }>;

type MarkProps = Readonly<{
  mark: ReactNode;
  /** Without a frame. */
  bare?: boolean;
  /** Shows a check, which draws itself unless it is "still". */
  confirmed?: boolean | "still";
  /** Fills the card behind all that it says. */
  ground?: ReactNode;
}>;

type LineProps = Readonly<{ status?: SummaryStatus; action?: ReactNode }>;

type Props = MarkProps &
  LineProps &
  Readonly<{
    eyebrow?: string;
    /** Plain strings, the client's own words, aren't cut. */
    title: ReactNode;
    /** For which site it is. */
    site?: ReactNode;
    detail?: ReactNode;
    /**
     * Points at the span around the detail, which exists only while there is a detail.
     */
    detailRef?: Ref<HTMLSpanElement>;
    /**
     * Makes the whole frame a button and adds the chevron. `action` and `site` then can't hold
     * buttons or links of their own.
     */
    onOpen?(): void;
  }>;

/** A thing with its mark, its name, and where it stands. */
export function ToolSummaryCard({
  eyebrow,
  title,
  site,
  detail,
  detailRef,
  status,
  action,
  onOpen,
  ...mark
}: Props) {
  return (
    <ToolCardFrame className={styles.card} data-grounded={mark.ground ? "" : undefined} onClick={onOpen}>
      {eyebrow && (
        <span className={styles.eyebrow}>
          <VaultIcon size={11} />
          {eyebrow}
        </span>
      )}
      <span className={styles.row}>
        <SummaryMark {...mark} />
        <span className={styles.words}>
          <ToolCardTitle lines={linesOf(title)}>{title}</ToolCardTitle>
          {site}
          {detail && (
            <span ref={detailRef}>
              <ToolCardText lines={linesOf(detail)}>{detail}</ToolCardText>
            </span>
          )}
        </span>
        {onOpen && <ChevronForwardIcon size={14} />}
      </span>
      <SummaryStatusLine status={status} action={action} />
    </ToolCardFrame>
  );
}

/**
 * Undefined means no clamp, so a string wraps in full, while an element is cut after one line.
 */
const linesOf = (text: ReactNode) => (typeof text === "string" ? undefined : 1);

function SummaryMark({ mark, bare = false, confirmed = false, ground }: MarkProps) {
  return (
    <>
      {ground && (
        <span aria-hidden className={styles.ground}>
          {ground}
        </span>
      )}
      <span className={styles.mark}>
        {bare ? mark : <span className={styles.tile}>{mark}</span>}
        {confirmed && (
          <span className={styles.badge}>
            <ConfirmedBadge still={confirmed === "still"} />
          </span>
        )}
      </span>
    </>
  );
}

function SummaryStatusLine({ status, action }: LineProps) {
  // Leaves out the line altogether, so that a card with neither has no empty span at its end.
  if (!status && !action) return null;
  // A failure interrupts a screen reader as an alert, a caution waits its turn as a status, and a
  // quiet one gets no role and isn't announced by itself.
  const role = status && { quiet: undefined, caution: "status", failure: "alert" }[status.tone];
  return (
    <span className={styles.line}>
      {status && (
        <span role={role} className={styles.status} data-tone={status.tone}>
          {status.tone === "caution" && <WarningIcon size={14} />}
          {status.text}
        </span>
      )}
      {action}
    </span>
  );
}
