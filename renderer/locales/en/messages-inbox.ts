import type { Catalogue } from "@/renderer/locales/catalogue";

/** The computer’s own Messages among the chats. */
export const messagesInbox = {} as const satisfies Catalogue;
