import type { Catalogue } from "@/renderer/locales/catalogue";

/** Signing in and out. */
export const auth = {} as const satisfies Catalogue;
