import type { SupportedLocale } from "@/packages/localization/locales";

/**
 * The texts of one language by key. `{name}` marks where an argument goes: the same names in every language,
 * each once.
 */
export type Catalogue = Readonly<Record<string, string | CountedText>>;

/**
 * A text that follows its argument `count`. Nothing counted takes `zero`, any other count the form of the
 * language's plural rules, and `other` where the language writes no form of its own.
 */
export type CountedText = Readonly<
  { zero: string; other: string } & Partial<Record<"one" | "two" | "few" | "many", string>>
>;

/** The languages that the English texts are translated into. */
export type TranslationLanguage = Exclude<SupportedLocale, "en">;

/** The forms that a language's counted texts have between `zero` and `other`. */
export const PLURAL_FORMS = {
  ar: ["one", "two", "few", "many"],
  bg: ["one"],
  bn: ["one"],
  cs: ["one", "few", "many"],
  da: ["one"],
  de: ["one"],
  el: ["one"],
  es: ["one", "many"],
  "es-419": ["one", "many"],
  fr: ["one", "many"],
  hi: ["one"],
  hu: ["one"],
  id: [],
  it: ["one", "many"],
  ja: [],
  ko: [],
  ms: [],
  nb: ["one"],
  nl: ["one"],
  pl: ["one", "few", "many"],
  "pt-BR": ["one", "many"],
  "pt-PT": ["one", "many"],
  ro: ["one", "few"],
  ru: ["one", "few", "many"],
  sv: ["one"],
  th: [],
  tr: ["one"],
  uk: ["one", "few", "many"],
  vi: [],
  "zh-Hans": [],
  "zh-Hant": [],
} as const satisfies Record<TranslationLanguage, readonly (keyof CountedText)[]>;

/** English texts in another language: a text for each text, and every plural form for what is counted. */
export type TranslationOf<English extends Catalogue, Language extends TranslationLanguage> = {
  readonly [Key in keyof English]: English[Key] extends string ? string : CountedTextIn<Language>;
};

type CountedTextIn<Language extends TranslationLanguage> = Readonly<
  Record<"zero" | "other" | (typeof PLURAL_FORMS)[Language][number], string>
>;
