import { memoizeByLocale } from "./regional-locale";

/** How the person wants to read the time of day. `system` follows the region. */
export const TIME_FORMATS = ["system", "12-hour", "24-hour"] as const;
export type TimeFormat = (typeof TIME_FORMATS)[number];

export function formatClockTime(date: Date, format: TimeFormat): string {
  return CLOCKS[format]().format(date);
}

const CLOCKS = {
  system: memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, { timeStyle: "short" })),
  "12-hour": memoizeByLocale(
    (locale) => new Intl.DateTimeFormat(locale, { hour: "numeric", minute: "2-digit", hourCycle: "h12" }),
  ),
  "24-hour": memoizeByLocale(
    (locale) => new Intl.DateTimeFormat(locale, { hour: "2-digit", minute: "2-digit", hourCycle: "h23" }),
  ),
} satisfies Record<TimeFormat, () => Intl.DateTimeFormat>;

type DateTimeFormat = Readonly<{ format(instant: Date | number, timeFormat?: TimeFormat): string }>;

/** Writes dates together with a time of day. */
export function createDateTimeFormat(options: Intl.DateTimeFormatOptions): DateTimeFormat {
  const clock = (hourCycle?: "h12" | "h23") =>
    memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, { ...options, hourCycle }));
  const clocks = { system: clock(), "12-hour": clock("h12"), "24-hour": clock("h23") };
  return { format: (instant, timeFormat = "system") => clocks[timeFormat]().format(instant) };
}

export const dateTimeFormat = /* @__PURE__ */ createDateTimeFormat({
  dateStyle: "medium",
  timeStyle: "short",
});

export const dayFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { dateStyle: "medium" }),
);

/** Writes a list as a sentence does: “Ann, Ben, and Cleo”. */
export const listFormat = /* @__PURE__ */ memoizeByLocale((locale) => new Intl.ListFormat(locale));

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
