/*
 * Supplies the Czech text for the message history, including spoken-style announcements of new
 * messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do prefixes end in a space because item text follows directly. Announcements use
 * the present “posílá”, since a past tense would have to match the sender's gender.
 */
export const transcript: TranslationOf<typeof english, "cs"> = {
  "chat.history.failed": "Zprávy se nepodařilo načíst. Zkuste to znovu.",
  "chat.text.code": "Kód",
  "chat.text.done": "Hotovo: ",
  "chat.text.table": "Tabulka",
  "chat.text.to_do": "Zbývá udělat: ",
  "chat.transcript.announce.attachment": "{name} posílá přílohu",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Zprávy",
  "chat.transcript.open_latest": "Přejít na nejnovější zprávy",
  "chat.transcript.scroll_to_newest": "Posunout na nejnovější zprávu",
  "chat.unsupported.title": "Tuto zprávu nejde zobrazit",
};
