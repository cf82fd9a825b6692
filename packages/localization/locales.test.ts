/*
 * Follows preferred language tags through `candidates` and `matchLocale` to a supported locale,
 * then checks text direction separately.
 */
import { expect, test } from "vitest";
import { candidates, directionOf, matchLocale, resolveLocale } from "./locales";

// Likely subtags decide the bare tags: "pt" becomes pt-Latn-BR, so "pt-BR" is tried before
// "pt-PT". "es-PH" lies outside the `es-419` regions and falls back to "es". "ja_JP" isn't
// well-formed because of its underscore, so it yields no candidates and "ko-KR" decides.
test.each([
  { preferred: [], locale: "en" },
  { preferred: ["en-GB"], locale: "en" },
  { preferred: ["es-ES"], locale: "es" },
  { preferred: ["es"], locale: "es" },
  { preferred: ["es-MX"], locale: "es-419" },
  { preferred: ["es-419"], locale: "es-419" },
  { preferred: ["es-PH"], locale: "es" },
  { preferred: ["pt"], locale: "pt-BR" },
  { preferred: ["pt-AO"], locale: "pt-PT" },
  { preferred: ["zh"], locale: "zh-Hans" },
  { preferred: ["zh-TW"], locale: "zh-Hant" },
  { preferred: ["zh-HK"], locale: "zh-Hant" },
  { preferred: ["zh-Hans-HK"], locale: "zh-Hans" },
  { preferred: ["no"], locale: "nb" },
  { preferred: ["nn-NO", "en"], locale: "nb" },
  { preferred: ["sw", "fr-CA"], locale: "fr" },
  { preferred: ["en-AU", "de"], locale: "en" },
  { preferred: ["not a tag", "", "ja_JP", "ko-KR"], locale: "ko" },
  { preferred: ["sw", "cy"], locale: "en" },
])("$preferred gives $locale", ({ preferred, locale }) => {
  expect(resolveLocale(preferred)).toBe(locale);
});

test("a tag asks for its most specific locale first", () => {
  expect(candidates("es-MX")).toEqual(["es-MX", "es-419", "es-Latn", "es"]);
});

// "en-US" yields "en" as its last candidate, which still wins over the listed "fr" because
// preference order comes first.
test("English is available even where a list leaves it out", () => {
  expect(matchLocale(["en-US", "fr"], ["fr", "de"])).toBe("en");
});

// "arn" guards against comparing by prefix: it begins with "ar" but is another language.
test("direction follows the language, whatever its region", () => {
  expect(["ar", "ar-EG", "he", "en", "arn"].map(directionOf)).toEqual(["rtl", "rtl", "rtl", "ltr", "ltr"]);
});
