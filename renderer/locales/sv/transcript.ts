import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

export const transcript: TranslationOf<typeof english, "sv"> = {
  "chat.history.failed": "Det gick inte att hämta meddelanden. Försök igen.",
  "chat.text.code": "Kod",
  "chat.text.done": "Klart: ",
  "chat.text.table": "Tabell",
  "chat.text.to_do": "Att göra: ",
  "chat.transcript.announce.attachment": "{name} skickade en bilaga",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Meddelanden",
  "chat.transcript.open_latest": "Gå till de senaste meddelandena",
  "chat.transcript.scroll_to_newest": "Rulla till det nyaste meddelandet",
  "chat.unsupported.title": "Det går inte att visa det här meddelandet",
};
