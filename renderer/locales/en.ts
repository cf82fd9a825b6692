import type { Catalogue, TranslationOf } from "./catalogue";

/** Every text of the pages. */
export const en = {
  "common.error.generic.desc": "Something went wrong. Please try again.",
} as const satisfies Catalogue;

/** What the module of another language exports as its default. */
export type Translation = TranslationOf<typeof en>;
