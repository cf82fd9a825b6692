import type { Catalogue } from "@/renderer/locales/catalogue";

/** Replies beside a chat, and questions about a selected text. */
export const replies = {
  "chat.message.selection.ask_placeholder": "Ask about this…",
  "chat.message.selection.ask_vesk": "Ask Vesk",
  "chat.message.selection.sent": "Sent to your chat with Vesk",
  "chat.reply.chain.failed": "The replies couldn’t be loaded.",
} as const satisfies Catalogue;
