import type { Catalogue } from "@/renderer/locales/catalogue";

/** The panel beside a chat that tells all about it. */
export const details = {} as const satisfies Catalogue;
