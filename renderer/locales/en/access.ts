import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the assistant may use of a person in a chat. */
export const access = {} as const satisfies Catalogue;
