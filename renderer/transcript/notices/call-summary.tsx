/*
 * Heads a call's summary with a title and, as far as they are known, the day on which the call
 * began and how long it lasted.
 */
import type { CallSummary as CallTimes } from "@/renderer/chat/model/call-records";
import { formatDurationBetween, formatMonthDay } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./call-summary.module.css";

/** Says of which call the text under it tells. */
export function CallSummary({
  call: { startedAt, endedAt },
}: Readonly<{ call: Pick<CallTimes, "startedAt" | "endedAt"> }>) {
  // The length needs both times. With only an end, both pieces drop out, the string is empty and
  // no details are drawn.
  const details = [
    startedAt && formatMonthDay(startedAt),
    startedAt && endedAt && formatDurationBetween(startedAt, endedAt),
  ]
    .filter(Boolean)
    .join(" · ");
  return (
    <div className={styles.summary}>
      <strong>{rendererCopy["call.summary.title"]}</strong>
      {details && <span className={styles.details}>{rendererCopy["call.summary.details"]({ details })}</span>}
    </div>
  );
}
