import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The trailing space in "Gata: " and "De făcut: " is part of the value. Text appended straight
 * after it reads "De făcut: lapte"; with the space trimmed it would run together.
 */
export const transcript: TranslationOf<typeof english, "ro"> = {
  "chat.history.failed": "Nu s-au putut încărca mesajele. Încearcă din nou.",
  "chat.text.code": "Cod",
  "chat.text.done": "Gata: ",
  "chat.text.table": "Tabel",
  "chat.text.to_do": "De făcut: ",
  "chat.transcript.announce.attachment": "{name} a trimis un atașament",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mesaje",
  "chat.transcript.open_latest": "Mergi la ultimele mesaje",
  "chat.transcript.scroll_to_newest": "Derulează la cel mai nou mesaj",
  "chat.unsupported.title": "Acest mesaj nu poate fi afișat",
};
