import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the controls of the design system say themselves. */
export const controls = {} as const satisfies Catalogue;
