/*
 * Words the end of a pause: the time alone for today, "tomorrow" with the time for the next day,
 * and otherwise the weekday.
 */
import { daysBetween } from "@/renderer/platform/localization/days-between";
import { formatClockTime, type TimeFormat, weekdayFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Names the day only where the time alone would mislead. */
export function pausedUntilText(end: Date, now: Date, timeFormat: TimeFormat): string {
  const time = formatClockTime(end, timeFormat);
  // Calendar days, not spans of 24 hours: from 20:00 to 8:00 the next morning counts as 1.
  const days = daysBetween(now, end);
  if (days === 0) return rendererCopy["settings.notifications.paused_until"]({ time });
  if (days === 1) return rendererCopy["settings.notifications.paused_until_tomorrow"]({ time });
  const day = weekdayFormat().format(end);
  return rendererCopy["settings.notifications.paused_until_day"]({ day, time });
}
