import type { Catalogue } from "@/renderer/locales/catalogue";

/** The settings of the account and its protection. */
export const privacy = {} as const satisfies Catalogue;
