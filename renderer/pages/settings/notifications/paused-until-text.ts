import { formatClockTime, type TimeFormat, weekdayFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Names the day only where the time alone would mislead. */
export function pausedUntilText(end: Date, now: Date, timeFormat: TimeFormat): string {
  const time = formatClockTime(end, timeFormat);
  const tomorrow = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  if (isSameDay(end, now)) return rendererCopy["settings.notifications.paused_until"]({ time });
  if (isSameDay(end, tomorrow)) return rendererCopy["settings.notifications.paused_until_tomorrow"]({ time });
  const day = weekdayFormat().format(end);
  return rendererCopy["settings.notifications.paused_until_day"]({ day, time });
}

function isSameDay(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}
