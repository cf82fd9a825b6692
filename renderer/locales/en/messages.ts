import type { Catalogue } from "@/renderer/locales/catalogue";

/** What a person does with a message. */
export const messages = {} as const satisfies Catalogue;
