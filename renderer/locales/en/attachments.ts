import type { Catalogue } from "@/renderer/locales/catalogue";

/** The composer's attachments and pasted texts. */
export const attachments = {} as const satisfies Catalogue;
