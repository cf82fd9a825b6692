import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * `chat.text.done` and `chat.text.to_do` end in a space on purpose: text joined straight on gives
 * "Kész: tej", and trimming the value would run the words together.
 */
export const transcript: TranslationOf<typeof english, "hu"> = {
  "chat.history.failed": "Nem sikerült betölteni az üzeneteket. Próbáld újra.",
  "chat.text.code": "Kód",
  "chat.text.done": "Kész: ",
  "chat.text.table": "Táblázat",
  "chat.text.to_do": "Teendő: ",
  "chat.transcript.announce.attachment": "{name} mellékletet küldött",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Üzenetek",
  "chat.transcript.open_latest": "Ugrás a legújabb üzenetekhez",
  "chat.transcript.scroll_to_newest": "Görgetés a legújabb üzenethez",
  "chat.unsupported.title": "Ezt az üzenetet nem lehet megjeleníteni",
};
