import type { Catalogue } from "@/renderer/locales/catalogue";

/** A person's own profile. */
export const profile = {} as const satisfies Catalogue;
