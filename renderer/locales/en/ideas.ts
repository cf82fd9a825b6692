import type { Catalogue } from "@/renderer/locales/catalogue";

/** Ideas for what to ask the assistant. */
export const ideas = {} as const satisfies Catalogue;
