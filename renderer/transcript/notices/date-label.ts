import { formatClockTime, type TimeFormat } from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const DAY_MS = 86_400_000;

const weekday = memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, { weekday: "long" }));
const monthAndDay = memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { month: "short", day: "numeric" }),
);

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
  return (daysAgo > 1 && daysAgo < 7 ? weekday : monthAndDay)().format(date);
}
