import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "uk"> = {
  "chat.message.selection.ask_placeholder": "Запитай про це…",
  "chat.message.selection.ask_vesk": "Запитати Vesk",
  "chat.message.selection.sent": "Надіслано в твій чат із Vesk",
  "chat.reply.chain.failed": "Не вдалося завантажити відповіді.",
};
