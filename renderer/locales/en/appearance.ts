import type { Catalogue } from "@/renderer/locales/catalogue";

/** The looks that the settings offer. */
export const appearance = {} as const satisfies Catalogue;
