/*
 * Contains the Bokmål labels, spoken-style announcements and plain-text markers that go with a
 * conversation's message list.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The trailing spaces in "Gjort: " and "Å gjøre: " are part of the text: they separate the marker
 * from what follows, so trimming them would run the two together.
 */
export const transcript: TranslationOf<typeof english, "nb"> = {
  "chat.history.failed": "Kunne ikke laste inn meldinger. Prøv igjen.",
  "chat.text.code": "Kode",
  "chat.text.done": "Gjort: ",
  "chat.text.table": "Tabell",
  "chat.text.to_do": "Å gjøre: ",
  "chat.transcript.announce.attachment": "{name} sendte et vedlegg",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Meldinger",
  "chat.transcript.open_latest": "Gå til de siste meldingene",
  "chat.transcript.scroll_to_newest": "Rull til den nyeste meldingen",
  "chat.unsupported.title": "Denne meldingen kan ikke vises",
};
