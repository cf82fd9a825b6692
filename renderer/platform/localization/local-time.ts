import { createClockFormat, createDateTimeFormat, type TimeFormat } from "./formats";
import { memoizeByLocale } from "./regional-locale";

// A time as the clock at a place shows it, whatever the clock here does: an instant whose UTC fields are that clock's.

/** Of a time or a day as ISO 8601 writes it. The offset plays no part. */
export function readLocalTime(text: string): Date | undefined {
  return readWrittenTime(text)?.clock;
}

/** The day, the hour, the minute, and whether it is in UTC. */
const WRITTEN_TIME =
  /^(\d{4}-\d{2}-\d{2})(?:[T ](\d{2})(?::?(\d{2})[\d:.]*)? ?(?:(Z|UTC|[+-]00(?::?00)?)|[+-][\d:]+)?)?$/;

function readWrittenTime(text: string) {
  const [, day = "", hour, minute = "00", utc] = WRITTEN_TIME.exec(text) ?? [];
  const written = `${day}T${hour ?? "00"}:${minute}`;
  const clock = new Date(`${written}Z`);
  // February 30 would read as a day in March.
  if (Number.isNaN(clock.getTime()) || !clock.toISOString().startsWith(written)) return undefined;
  return { clock, kind: !hour ? "day" : utc ? "utc" : "place" } as const;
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
  const [from, to] = [readWrittenTime(start), readWrittenTime(end)];
  if (!from) return start;
  const last = to?.kind === from.kind && to.clock > from.clock ? to.clock : from.clock;
  if (from.kind === "day") return longDayFormat().formatRange(from.clock, last);
  return (from.kind === "utc" ? zonedFormat : placeFormat).formatRange(from.clock, last, timeFormat);
}

export const longDayFormat = memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { dateStyle: "medium", timeZone: "UTC" }),
);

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
