import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do texts end in a space on purpose to separate them from the item that follows;
 * trimming it would run the two together.
 */
export const transcript: TranslationOf<typeof english, "pl"> = {
  "chat.history.failed": "Nie udało się wczytać wiadomości. Spróbuj ponownie.",
  "chat.text.code": "Kod",
  "chat.text.done": "Zrobione: ",
  "chat.text.table": "Tabela",
  "chat.text.to_do": "Do zrobienia: ",
  "chat.transcript.announce.attachment": "{name} wysyła załącznik",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Wiadomości",
  "chat.transcript.open_latest": "Przejdź do najnowszych wiadomości",
  "chat.transcript.scroll_to_newest": "Przewiń do najnowszej wiadomości",
  "chat.unsupported.title": "Nie można pokazać tej wiadomości",
};
