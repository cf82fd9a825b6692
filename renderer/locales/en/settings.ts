import type { Catalogue } from "@/renderer/locales/catalogue";

/** The settings dialog, and its general sections. */
export const settings = {} as const satisfies Catalogue;
