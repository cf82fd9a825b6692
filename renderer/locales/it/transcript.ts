/*
 * Holds the Italian text for the message list, including its loading error, spoken-style
 * announcements and short labels for code, tables and task items.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The trailing space in "Fatto: " and "Da fare: " is part of the value; trimming it would run the
 * label into whatever text is appended.
 */
export const transcript: TranslationOf<typeof english, "it"> = {
  "chat.history.failed": "Impossibile caricare i messaggi. Riprova.",
  "chat.text.code": "Codice",
  "chat.text.done": "Fatto: ",
  "chat.text.table": "Tabella",
  "chat.text.to_do": "Da fare: ",
  "chat.transcript.announce.attachment": "{name} ha inviato un allegato",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Messaggi",
  "chat.transcript.open_latest": "Vai agli ultimi messaggi",
  "chat.transcript.scroll_to_newest": "Scorri fino al messaggio più recente",
  "chat.unsupported.title": "Impossibile mostrare questo messaggio",
};
