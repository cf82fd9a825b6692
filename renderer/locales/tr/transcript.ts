import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Yapıldı: " and "Yapılacak: " end in a space on purpose, and the test requires the same edges as
 * in English, so trimming them would fail it.
 */
export const transcript: TranslationOf<typeof english, "tr"> = {
  "chat.history.failed": "Mesajlar yüklenemedi. Tekrar dene.",
  "chat.text.code": "Kod",
  "chat.text.done": "Yapıldı: ",
  "chat.text.table": "Tablo",
  "chat.text.to_do": "Yapılacak: ",
  "chat.transcript.announce.attachment": "{name} bir ek gönderdi",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mesajlar",
  "chat.transcript.open_latest": "En son mesajlara git",
  "chat.transcript.scroll_to_newest": "En yeni mesaja kaydır",
  "chat.unsupported.title": "Bu mesaj gösterilemiyor",
};
