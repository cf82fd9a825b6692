import type { Catalogue } from "@/renderer/locales/catalogue";

/** The transcript's lines that aren't messages. */
export const notices = {} as const satisfies Catalogue;
