/*
 * Supplies the Czech text for asking about selected message text and for loading replies.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The assistant's name is inflected inside these sentences, so it cannot be replaced mechanically.
 */
export const replies: TranslationOf<typeof english, "cs"> = {
  "chat.message.selection.ask_placeholder": "Zeptejte se na to…",
  "chat.message.selection.ask_vesk": "Zeptat se Vesku",
  "chat.message.selection.sent": "Odesláno do vašeho chatu s Veskem",
  "chat.reply.chain.failed": "Odpovědi se nepodařilo načíst.",
};
