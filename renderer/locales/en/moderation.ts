import type { Catalogue } from "@/renderer/locales/catalogue";

/** Blocking people, and reporting people, chats and messages. */
export const moderation = {} as const satisfies Catalogue;
