import type { Catalogue } from "@/renderer/locales/catalogue";

/** Confirming who someone is. */
export const security = {} as const satisfies Catalogue;
