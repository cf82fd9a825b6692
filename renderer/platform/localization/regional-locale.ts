import { parseWithLikelySubtags } from "@/packages/localization/locales";
import { appLanguage, preferredLanguages } from "./app-language";
import { timeZone } from "./time-zone";

// Texts follow the person's language; dates, times and numbers also follow where the person lives. An American
// who reads German still expects 12-hour times.

let regionalSource = preferredLanguages[0];
const regionalTags = new Map<string, string>();

/** Sets whose region, hours and digits the formatters follow. Without a locale it is the browser's first language. */
export function setRegionalSource(locale: string | undefined): void {
  regionalSource = locale ?? preferredLanguages[0];
  regionalTags.clear();
}

export function regionalSourceLocale(): string | undefined {
  return regionalSource;
}

/** The locale in which to format for a language. */
export function regionalLocale(tag: string): string {
  const known = regionalTags.get(tag);
  if (known !== undefined) return known;
  const regional = regionalSource === undefined ? tag : withRegionOf(regionalSource, tag);
  regionalTags.set(tag, regional);
  return regional;
}

export function formattingLocale(): string {
  return regionalLocale(appLanguage);
}

/** Formatters are costly to make: this one is made on first use, and again only in another locale or time zone. */
export function memoizeByLocale<Value>(create: (locale: string) => Value): () => Value {
  return memoizeByTag(formattingLocale, create);
}

export type NumberFormatter = Readonly<{ format(value: number): string }>;

/** Writes numbers in a language as the person's region does. */
export function createNumberFormatter(tag: string): NumberFormatter {
  const current = memoizeByTag(
    () => regionalLocale(tag),
    (locale) => new Intl.NumberFormat(locale),
  );
  return { format: (value) => current().format(value) };
}

function memoizeByTag<Value>(currentTag: () => string, create: (tag: string) => Value): () => Value {
  let made: Readonly<{ tag: string; zone: string; value: Value }> | undefined;
  return () => {
    const tag = currentTag();
    const zone = timeZone.getSnapshot();
    if (made?.tag !== tag || made.zone !== zone) made = { tag, zone, value: create(tag) };
    return made.value;
  };
}

function withRegionOf(source: string, tag: string): string {
  const person = parseWithLikelySubtags(source);
  if (person === undefined) return tag;
  const { region, hourCycle = usualHourCycle(source), numberingSystem } = person;
  return new Intl.Locale(tag, { region, hourCycle, numberingSystem }).toString();
}

/** Where people who prefer a language most likely live, as two letters. */
export function regionOf(tag: string): string | undefined {
  return parseWithLikelySubtags(tag)?.region;
}

function usualHourCycle(locale: string): Intl.LocaleHourCycleKey | undefined {
  return new Intl.DateTimeFormat(locale, { hour: "numeric" }).resolvedOptions().hourCycle;
}
