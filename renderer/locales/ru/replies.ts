/*
 * Russian wording for asking about selected message text and for replies that fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The brand name stays in Latin letters and uninflected.
 */
export const replies: TranslationOf<typeof english, "ru"> = {
  "chat.message.selection.ask_placeholder": "Спроси об этом…",
  "chat.message.selection.ask_vesk": "Спросить Vesk",
  "chat.message.selection.sent": "Отправлено в твой чат с Vesk",
  "chat.reply.chain.failed": "Не удалось загрузить ответы.",
};
