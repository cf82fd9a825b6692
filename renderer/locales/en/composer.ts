import type { Catalogue } from "@/renderer/locales/catalogue";

/** Writing a message. */
export const composer = {} as const satisfies Catalogue;
