import type { Catalogue } from "@/renderer/locales/catalogue";

/** People: their profiles, statuses and suggestions. */
export const people = {} as const satisfies Catalogue;
