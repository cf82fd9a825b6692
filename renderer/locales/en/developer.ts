import type { Catalogue } from "@/renderer/locales/catalogue";

/** What administrators and developers see. */
export const developer = {} as const satisfies Catalogue;
