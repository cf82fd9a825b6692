/*
 * Names a moment by its day and its clock time, with the day counted from a `now` that the caller
 * gives.
 */
import { daysBetween } from "@/renderer/platform/localization/days-between";
import {
  formatClockTime,
  formatMonthDay,
  type TimeFormat,
  weekdayFormat,
} from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** A moment as the transcript names it: “Yesterday” and “9:41”. */
export function dateLabel(
  date: Date | number,
  now: Date | number,
  timeFormat: TimeFormat = "system",
): Readonly<{ day: string; time: string }> {
  return { day: dayLabel(date, now), time: formatClockTime(new Date(date), timeFormat) };
}

function dayLabel(date: Date | number, now: Date | number): string {
  const daysAgo = daysBetween(date, now);
  if (daysAgo === 0) return rendererCopy["chat.date.today"];
  if (daysAgo === 1) return rendererCopy["chat.date.yesterday"];
  // From two to six days back, the weekday is unambiguous. At seven it would be today's own
  // weekday, so the date takes over. A future day gives a negative count and gets its date too.
  return daysAgo > 1 && daysAgo < 7 ? weekdayFormat().format(date) : formatMonthDay(date, now);
}
