import { resolveLocale } from "@/packages/localization/locales";

/** The person's languages, best first. Empty where code runs without a page, as in plain tests. */
export const preferredLanguages: readonly string[] = globalThis.navigator?.languages ?? [];

/** Fixed for the life of the page: other languages show at the next start. */
export const appLanguage = resolveLocale(preferredLanguages);
