import { formatClockTime, type TimeFormat } from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const weekday = memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, { weekday: "long" }));

/** Names the day only where the time alone would mislead. */
export function pausedUntilText(end: Date, now: Date, timeFormat: TimeFormat): string {
  const time = formatClockTime(end, timeFormat);
  const tomorrow = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  if (isSameDay(end, now)) return rendererCopy["settings.notifications.paused_until"]({ time });
  if (isSameDay(end, tomorrow)) return rendererCopy["settings.notifications.paused_until_tomorrow"]({ time });
  const day = weekday().format(end);
  return rendererCopy["settings.notifications.paused_until_day"]({ day, time });
}

function isSameDay(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}
