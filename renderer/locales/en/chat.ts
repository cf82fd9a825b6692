import type { Catalogue } from "@/renderer/locales/catalogue";

/** Chats and the people in them. */
export const chat = {} as const satisfies Catalogue;
