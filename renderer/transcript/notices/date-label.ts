import {
  formatClockTime,
  monthDayFormat,
  type TimeFormat,
  weekdayFormat,
} from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const DAY_MS = 86_400_000;

/** A moment as the transcript names it: “Yesterday” and “9:41”. */
export function dateLabel(
  date: Date | number,
  now: Date | number,
  timeFormat: TimeFormat = "system",
): Readonly<{ day: string; time: string }> {
  // Rounded, since a day on which the clocks change has 23 or 25 hours.
  const days = Math.round((midnightOf(now) - midnightOf(date)) / DAY_MS);
  return { day: dayLabel(date, days), time: formatClockTime(new Date(date), timeFormat) };
}

function midnightOf(date: Date | number): number {
  return new Date(date).setHours(0, 0, 0, 0);
}

function dayLabel(date: Date | number, daysAgo: number): string {
  if (daysAgo === 0) return rendererCopy["chat.date.today"];
  if (daysAgo === 1) return rendererCopy["chat.date.yesterday"];
  return (daysAgo > 1 && daysAgo < 7 ? weekdayFormat : monthDayFormat)().format(date);
}
