import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";

/** Who travels, such as “2 adults, 1 child”. */
export const partyFormat = memoizeByLocale((locale) => new Intl.ListFormat(locale, { type: "unit" }));
