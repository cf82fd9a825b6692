import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the assistant may use of this computer. */
export const sources = {} as const satisfies Catalogue;
