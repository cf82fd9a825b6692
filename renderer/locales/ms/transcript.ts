/*
 * Supplies the Malay wording for the message list and its screen announcements as one flat map
 * from key to text, typed against the English group.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * Tokens in braces are filled by name, so they stay untranslated. The two labels ending in a colon
 * and space keep that space, which separates them from text placed after.
 */
export const transcript: TranslationOf<typeof english, "ms"> = {
  "chat.history.failed": "Tidak dapat memuatkan mesej. Sila cuba lagi.",
  "chat.text.code": "Kod",
  "chat.text.done": "Selesai: ",
  "chat.text.table": "Jadual",
  "chat.text.to_do": "Perlu dibuat: ",
  "chat.transcript.announce.attachment": "{name} menghantar lampiran",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mesej",
  "chat.transcript.open_latest": "Pergi ke mesej terkini",
  "chat.transcript.scroll_to_newest": "Tatal ke mesej terbaharu",
  "chat.unsupported.title": "Mesej ini tidak dapat ditunjukkan",
};
