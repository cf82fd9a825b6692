import type { Catalogue } from "@/renderer/locales/catalogue";

/** The computer’s own Messages among the chats. */
export const messagesInbox = {
  "messages_inbox.title": "Messages",
} as const satisfies Catalogue;
