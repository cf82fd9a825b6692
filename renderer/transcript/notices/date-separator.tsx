/*
 * Draws the label of a moment between rows, with the clock time in the format that the context
 * gives.
 */
import { use } from "react";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { dateLabel } from "./date-label";
import styles from "./separators.module.css";

type Props = Readonly<{ date: Date | number; now: Date | number }>;

export function DateSeparator({ date, now }: Props) {
  const { day, time } = dateLabel(date, now, use(TimeFormatContext));
  // `toISOString` is in UTC, so its day can differ from the one shown, and it throws on an invalid
  // date.
  return (
    <time className={styles.date} dateTime={new Date(date).toISOString()}>
      <span className={styles.day}>{day}</span> <span>{time}</span>
    </time>
  );
}
