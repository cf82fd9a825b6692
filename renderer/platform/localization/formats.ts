import { memoizeByLocale } from "./regional-locale";

/** How the person wants to read the time of day. `system` follows the region. */
export const TIME_FORMATS = ["system", "12-hour", "24-hour"] as const;
export type TimeFormat = (typeof TIME_FORMATS)[number];

export function formatClockTime(date: Date, format: TimeFormat): string {
  return clockFormat.format(date, format);
}

/** Writes the time of day: here, or in another time zone. */
export function createClockFormat(timeZone?: string): DateTimeFormat {
  return choosing({
    system: { timeZone, timeStyle: "short" },
    "12-hour": { timeZone, hour: "numeric", minute: "2-digit", hourCycle: "h12" },
    "24-hour": { timeZone, hour: "2-digit", minute: "2-digit", hourCycle: "h23" },
  });
}

const clockFormat = /* @__PURE__ */ createClockFormat();

type DateTimeFormat = Readonly<{
  format(instant: Date | number, timeFormat: TimeFormat): string;
  formatRange(start: Date | number, end: Date | number, timeFormat: TimeFormat): string;
}>;

/** Writes dates together with a time of day. */
export function createDateTimeFormat(options: Intl.DateTimeFormatOptions): DateTimeFormat {
  return choosing({
    system: options,
    "12-hour": { ...options, hourCycle: "h12" },
    "24-hour": { ...options, hourCycle: "h23" },
  });
}

function choosing(options: Readonly<Record<TimeFormat, Intl.DateTimeFormatOptions>>): DateTimeFormat {
  const formatOf = (timeFormat: TimeFormat) =>
    memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, options[timeFormat]));
  const formats = {
    system: formatOf("system"),
    "12-hour": formatOf("12-hour"),
    "24-hour": formatOf("24-hour"),
  };
  return {
    format: (instant, timeFormat) => formats[timeFormat]().format(instant),
    formatRange: (start, end, timeFormat) => formats[timeFormat]().formatRange(start, end),
  };
}

export const dateTimeFormat = /* @__PURE__ */ createDateTimeFormat({
  dateStyle: "medium",
  timeStyle: "short",
});

export const dayFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { dateStyle: "medium" }),
);

/** “Nov 20”, and with its year unless that is the one of `now`. */
export function formatMonthDay(date: Date | number, now: Date | number = Date.now()): string {
  const isThisYear = new Date(date).getFullYear() === new Date(now).getFullYear();
  return (isThisYear ? monthDayFormat : monthDayYearFormat)().format(date);
}

const monthDayFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { month: "short", day: "numeric" }),
);

const monthDayYearFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { year: "numeric", month: "short", day: "numeric" }),
);

export const weekdayFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { weekday: "long" }),
);

export const numberFormat = /* @__PURE__ */ memoizeByLocale((locale) => new Intl.NumberFormat(locale));

export const percentFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.NumberFormat(locale, { style: "percent" }),
);

/** What others rated something: “4.6”. */
export const scoreFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.NumberFormat(locale, { maximumFractionDigits: 1 }),
);

/** Writes a list as a sentence does: “Ann, Ben, and Cleo”. */
export const listFormat = /* @__PURE__ */ memoizeByLocale((locale) => {
  const list = new Intl.ListFormat(locale);
  return {
    // Thai has only a space there, as names have inside them.
    format: (items: readonly string[]) =>
      list
        .formatToParts(items)
        .map(({ type, value }) => (type === "literal" && value === " " ? ", " : value))
        .join(""),
  };
});

/** The day of a time that the service wrote, unless this build can't read it. */
export function formatDayOf(time: string | undefined): string | undefined {
  const instant = Date.parse(time ?? "");
  return Number.isNaN(instant) ? undefined : dayFormat().format(instant);
}

const durationParts = memoizeByLocale((locale) => {
  const unit = (name: string) =>
    new Intl.NumberFormat(locale, { style: "unit", unit: name, unitDisplay: "short" });
  return {
    hours: unit("hour"),
    minutes: unit("minute"),
    seconds: unit("second"),
    list: new Intl.ListFormat(locale, { type: "unit", style: "narrow" }),
  };
});

/** A span such as “1 hr 5 min”, in at most two units. */
export function formatDurationBetween(start: Date | number, end: Date | number): string {
  const { hours, minutes, seconds, list } = durationParts();
  const span = Math.max(0, Math.round((Number(end) - Number(start)) / 1000));
  const parts = [
    { value: Math.floor(span / 3600), unit: hours },
    { value: Math.floor(span / 60) % 60, unit: minutes },
    { value: span % 60, unit: seconds },
  ].filter(({ value }) => value > 0);
  if (parts.length === 0) return seconds.format(0);
  return list.format(parts.slice(0, 2).map(({ value, unit }) => unit.format(value)));
}

const byteSizes = memoizeByLocale((locale) =>
  ["byte", "kilobyte", "megabyte", "gigabyte", "terabyte"].map(
    (unit) =>
      new Intl.NumberFormat(locale, {
        style: "unit",
        unit,
        // “512 byte” would be the short form.
        unitDisplay: unit === "byte" ? "long" : "short",
        maximumFractionDigits: 1,
      }),
  ),
);

/** A size such as “1.5 MB”. */
export function formatByteSize(bytes: number): string {
  const units = byteSizes();
  let value = bytes;
  let step = 0;
  // What rounds up to 1,000 of a unit is one of the next.
  while (value >= 999.95 && step < units.length - 1) {
    value /= 1000;
    step += 1;
  }
  return units[step]?.format(value) ?? "";
}
