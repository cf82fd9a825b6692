import type { Catalogue } from "@/renderer/locales/catalogue";

/** The transcript's list and its rich text. */
export const transcript = {} as const satisfies Catalogue;
