/*
 * Bulgarian text for asking Vesk about a selected passage and for replies that fail to load, keyed
 * as in English.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "bg"> = {
  "chat.message.selection.ask_placeholder": "Попитайте за това…",
  "chat.message.selection.ask_vesk": "Въпрос към Vesk",
  "chat.message.selection.sent": "Изпратено в чата ви с Vesk",
  "chat.reply.chain.failed": "Отговорите не се заредиха.",
};
