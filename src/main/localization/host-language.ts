import {
  directionOf,
  resolveLocale,
  type SupportedLocale,
  type TextDirection,
} from "@/packages/localization/locales";

export type HostLanguage = Readonly<{
  locale: SupportedLocale;
  direction: TextDirection;
  /** Lays everything out from right to left, whatever the language: an aid for developers. */
  forcedDirection: "rtl" | undefined;
}>;

type Surroundings = Readonly<{
  isPackaged: boolean;
  /** The system's, most preferred first. */
  preferredLanguages: readonly string[];
  environment: Readonly<Record<string, string | undefined>>;
}>;

export function chooseHostLanguage({
  isPackaged,
  preferredLanguages,
  environment,
}: Surroundings): HostLanguage {
  const { DUVO_LANGUAGE: language, DUVO_DIRECTION: direction } = isPackaged ? {} : environment;
  const locale = resolveLocale(
    language === undefined ? preferredLanguages : [language, ...preferredLanguages],
  );
  return {
    locale,
    direction: directionOf(locale),
    forcedDirection: direction === "rtl" ? "rtl" : undefined,
  };
}

/** What the desktop runtime calls a locale, for the language that it gives to pages. */
export function runtimeNameOf(locale: SupportedLocale): string {
  if (locale === "zh-Hans") return "zh-CN";
  if (locale === "zh-Hant") return "zh-TW";
  return locale;
}
