import { createClockFormat, createDateTimeFormat, type TimeFormat } from "./formats";
import { memoizeByLocale } from "./regional-locale";

// A time as the clock at a place shows it, whatever the clock here does: an instant whose UTC fields are that clock's.

/** Of a time or a day as ISO 8601 writes it. The offset plays no part. */
export function readLocalTime(text: string): Date | undefined {
  const written = /^\d{4}-\d{2}-\d{2}(?:T\d{2}:\d{2})?/.exec(text)?.[0] ?? "";
  const clock = new Date(written.includes("T") ? `${written}Z` : written);
  // February 30 would read as a day in March.
  return Number.isNaN(clock.getTime()) || !clock.toISOString().startsWith(written) ? undefined : clock;
}

export const localDayFormat = memoizeByLocale(
  (locale) =>
    new Intl.DateTimeFormat(locale, { timeZone: "UTC", weekday: "short", month: "short", day: "numeric" }),
);

export const localTimeFormat = createClockFormat("UTC");

/** One day, or the first and the last. */
export function formatLocalDays(first: Date, last: Date): string {
  // A flight over the date line may land on the day before it left.
  const [from, to] = first <= last ? [first, last] : [last, first];
  return localDayFormat().formatRange(from, to);
}

/** By the clock there. A time in UTC doesn't tell that, and is shown by the clock here, with the name of its zone. */
export function formatEventTime(start: string, timeFormat: TimeFormat, end = ""): string {
  const format = eventFormatOf(start);
  const [from, to] = [readLocalTime(start), readLocalTime(end)];
  if (!from) return start;
  const isSpan = to && to > from && eventFormatOf(end) === format;
  return isSpan ? format.formatRange(from, to, timeFormat) : format.format(from, timeFormat);
}

function eventFormatOf(written: string) {
  if (!written.includes("T")) return longDayFormat;
  return /(?:Z|[+-]00:?00)$/.test(written) ? zonedFormat : placeFormat;
}

export const longDayFormat = createDateTimeFormat({ dateStyle: "medium", timeZone: "UTC" });

const placeFormat = createDateTimeFormat({ dateStyle: "medium", timeStyle: "short", timeZone: "UTC" });

// No style can be joined with the zone's name.
const zonedFormat = createDateTimeFormat({
  year: "numeric",
  month: "short",
  day: "numeric",
  hour: "numeric",
  minute: "2-digit",
  timeZoneName: "short",
});
