/** The languages that the client speaks. */
export const SUPPORTED_LOCALES = [
  "en",
  "es",
  "es-419",
  "fr",
  "pt-BR",
  "pt-PT",
  "de",
  "it",
  "hi",
  "tr",
  "zh-Hans",
  "ru",
  "id",
  "uk",
  "vi",
  "zh-Hant",
  "bn",
  "th",
  "ro",
  "ja",
  "pl",
  "nl",
  "el",
  "hu",
  "bg",
  "cs",
  "ms",
  "ko",
  "sv",
  "da",
  "nb",
  "ar",
] as const;
export type SupportedLocale = (typeof SUPPORTED_LOCALES)[number];

export type TextDirection = "ltr" | "rtl";

/** The supported locale for a person's preferred languages, English when none of them is spoken here. */
export function resolveLocale(preferred: readonly string[]): SupportedLocale {
  return matchLocale(preferred, SUPPORTED_LOCALES);
}

/** The first preferred language that is available counts, however well a later one would match. */
export function matchLocale<Locale extends string>(
  preferred: readonly string[],
  available: readonly Locale[],
): Locale | "en" {
  const choices: readonly (Locale | "en")[] = ["en", ...available];
  for (const wanted of preferred.flatMap(candidates)) {
    const match = choices.find((locale) => locale === wanted);
    if (match !== undefined) return match;
  }
  return "en";
}

/** The locales that would serve a preferred language tag, most specific first. */
export function candidates(tag: string): readonly string[] {
  const likely = parseWithLikelySubtags(tag);
  if (likely === undefined) return [];
  const { language, script, region } = likely;

  const names: string[] = [];
  if (region !== undefined) names.push(`${language}-${region}`);
  if (language === "es" && region !== undefined && AMERICAS.has(region)) names.push("es-419");
  if (script !== undefined) names.push(`${language}-${script}`);
  // Brazil has its own name above; the rest of the world writes Portuguese as Portugal does.
  if (language === "pt") names.push("pt-PT");
  names.push(language);
  // Systems also call Bokmål just Norwegian, and whoever writes Nynorsk reads it.
  if (language === "no" || language === "nn") names.push("nb");
  return names;
}

export function directionOf(locale: string): TextDirection {
  const [language = ""] = locale.split("-");
  return RIGHT_TO_LEFT.has(language) ? "rtl" : "ltr";
}

/** Where people speak the Spanish of `es-419`. */
const AMERICAS: ReadonlySet<string> = new Set(
  "419 AR BO BZ CL CO CR CU DO EC GT HN MX NI PA PE PR PY SV US UY VE".split(" "),
);

const RIGHT_TO_LEFT: ReadonlySet<string> = new Set(["ar", "fa", "he", "ur"]);

/** Undefined for a tag that isn't well-formed: systems report some that aren't. */
export function parseWithLikelySubtags(tag: string): Intl.Locale | undefined {
  try {
    return new Intl.Locale(tag).maximize();
  } catch (error) {
    if (error instanceof RangeError) return undefined;
    throw error;
  }
}
