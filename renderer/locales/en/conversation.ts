import type { Catalogue } from "@/renderer/locales/catalogue";

/** The open chat's screen. */
export const conversation = {} as const satisfies Catalogue;
