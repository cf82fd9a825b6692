import type { Catalogue } from "@/renderer/locales/catalogue";

/** Chats and the people in them. */
export const chat = {
  "chat.agent.name": "Vesk",
  "sharing.new_group": "New group",
  "sharing.new_thread": "New chat",
  "thread_settings.thread": "Chat",
} as const satisfies Catalogue;
