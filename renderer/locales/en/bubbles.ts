import type { Catalogue } from "@/renderer/locales/catalogue";

/** What stands in and around a bubble. */
export const bubbles = {} as const satisfies Catalogue;
