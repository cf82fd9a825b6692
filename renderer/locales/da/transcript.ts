import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Udført: " and "Skal gøres: " end with a space on purpose of layout: the task text follows
 * directly, and trimming would run them together.
 */
export const transcript: TranslationOf<typeof english, "da"> = {
  "chat.history.failed": "Beskeder kunne ikke indlæses. Prøv igen.",
  "chat.text.code": "Kode",
  "chat.text.done": "Udført: ",
  "chat.text.table": "Tabel",
  "chat.text.to_do": "Skal gøres: ",
  "chat.transcript.announce.attachment": "{name} sendte en vedhæftning",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Beskeder",
  "chat.transcript.open_latest": "Gå til de seneste beskeder",
  "chat.transcript.scroll_to_newest": "Rul til den nyeste besked",
  "chat.unsupported.title": "Denne besked kan ikke vises",
};
