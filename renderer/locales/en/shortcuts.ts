import type { Catalogue } from "@/renderer/locales/catalogue";

/** Choosing keys. */
export const shortcuts = {} as const satisfies Catalogue;
