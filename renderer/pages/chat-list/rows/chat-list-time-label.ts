/*
 * Words a chat's time for a list row, briefly for a glance and at length for whoever wants it
 * exactly. The brief label takes its form from the number of days between the time and a reference
 * day, and the long one joins date and clock time. The date formatters made here are memoized by
 * locale.
 */
import { daysBetween } from "@/renderer/platform/localization/days-between";
import { formatClockTime, formatMonthDay, type TimeFormat } from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const WEEK_DAYS = 7;

/** The shortest way to say when it was, for somebody who reads it on the day of `reference`. */
export function chatListTimeLabel(since: Date, reference: Date, format: TimeFormat): string {
  const daysAgo = daysBetween(since, reference);
  // Zero is the same day. A negative count gets a clock time as well.
  if (daysAgo <= 0) return formatClockTime(since, format);
  if (daysAgo === 1) return rendererCopy["chat.date.yesterday"];
  // Two to six days. At seven the weekday's name would be today's own.
  if (daysAgo < WEEK_DAYS) return weekday().format(since);
  return formatMonthDay(since, reference);
}

export function chatListTimeInFull(since: Date, format: TimeFormat): string {
  return `${longDate().format(since)}, ${formatClockTime(since, format)}`;
}

const formatter = (options: Intl.DateTimeFormatOptions) =>
  memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, options));

const weekday = formatter({ weekday: "short" });
const longDate = formatter({ year: "numeric", month: "long", day: "numeric" });
