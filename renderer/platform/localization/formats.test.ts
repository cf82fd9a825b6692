/*
 * Pins down how dates, times, durations and sizes read once the app's language is joined with the
 * person's region. Each test sets the regional source first and then compares the finished text.
 * That source is shared by the whole module, so it is reset after every test.
 */
import { afterEach, expect, test } from "vitest";
import { dateTimeFormat, formatByteSize, formatClockTime, formatDurationBetween } from "./formats";
import { createNumberFormatter, regionalLocale, setRegionalSource } from "./regional-locale";

afterEach(() => setRegionalSource(undefined));

// The language comes from the tag, the region from the source. The region decides the clock unless
// the source names one: plain `en-US` gives h12, while `en-US-u-hc-h23` keeps h23. `C.UTF-8` has
// no region, so the tag stays as it is.
test.each([
  { source: "en-US", tag: "de", locale: "de-US-u-hc-h12" },
  { source: "de", tag: "en", locale: "en-DE-u-hc-h23" },
  { source: "en-US-u-hc-h23", tag: "en", locale: "en-US-u-hc-h23" },
  { source: "ar-EG-u-nu-latn", tag: "ar", locale: "ar-EG-u-hc-h12-nu-latn" },
  { source: "es-MX", tag: "es-419", locale: "es-MX-u-hc-h12" },
  { source: "zh-HK", tag: "zh-Hans", locale: "zh-Hans-HK-u-hc-h12" },
  { source: "C.UTF-8", tag: "fr", locale: "fr" },
])("$tag for someone with $source is $locale", ({ source, tag, locale }) => {
  setRegionalSource(source);
  expect(regionalLocale(tag)).toBe(locale);
});

test("formatters follow a region that is set after they were made", () => {
  const numbers = createNumberFormatter("en");
  const noon = new Date(2024, 1, 1, 13, 5);
  setRegionalSource("en-US");
  expect([numbers.format(1234.5), formatClockTime(noon, "system")]).toEqual(["1,234.5", "1:05 PM"]);
  setRegionalSource("de-DE");
  expect([numbers.format(1234.5), formatClockTime(noon, "system")]).toEqual(["1.234,5", "13:05"]);
});

test("the person's own choice of clock holds in every region", () => {
  const date = new Date(2024, 1, 1, 9, 5);
  const read = (region: string) => {
    setRegionalSource(region);
    return (["12-hour", "24-hour"] as const).map((format) => formatClockTime(date, format));
  };
  expect(read("en-US")).toEqual(["9:05 AM", "09:05"]);
  expect(read("de-DE")).toEqual(["9:05 am", "09:05"]);
  expect(dateTimeFormat.format(date, "system")).toBe("1 Feb 2024, 09:05");
  setRegionalSource("en-US");
  expect(dateTimeFormat.format(date, "24-hour")).toBe("Feb 1, 2024, 09:05");
});

// Empty units go before the first two are taken, so 3605 seconds skip the minutes and keep the 5
// seconds. 93,784 seconds are 26 hours, 3 minutes and 4 seconds, and the third unit is dropped.
test.each([
  { seconds: 0, text: "0 sec" },
  { seconds: 59, text: "59 sec" },
  { seconds: 65, text: "1 min 5 sec" },
  { seconds: 3605, text: "1 hr 5 sec" },
  { seconds: 93_784, text: "26 hr 3 min" },
])("$seconds seconds read “$text”", ({ seconds, text }) => {
  setRegionalSource("en-US");
  expect(formatDurationBetween(1_700_000_000_000, 1_700_000_000_000 + seconds * 1000)).toBe(text);
});

// 999,960 bytes are 999.96 kB, which would round to 1,000 kB, so they move up to 1 MB. Terabytes
// are the last unit, so the number there just grows.
test.each([
  { bytes: 512, text: "512 bytes" },
  { bytes: 1_530_000, text: "1.5 MB" },
  { bytes: 999_960, text: "1 MB" },
  { bytes: 12_000_000_000_000_000, text: "12,000 TB" },
])("$bytes bytes read “$text”", ({ bytes, text }) => {
  setRegionalSource("en-US");
  expect(formatByteSize(bytes)).toBe(text);
});
