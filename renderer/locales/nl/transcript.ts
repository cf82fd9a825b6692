/*
 * Supplies the Dutch wording for the message list of a chat, including text labels for code,
 * tables and task items and the announcements of new messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Klaar: " and "Te doen: " end in a space because they are prefixes: "Klaar: " before "Melk
 * kopen" gives "Klaar: Melk kopen". Trimming them would glue the label to the task.
 */
export const transcript: TranslationOf<typeof english, "nl"> = {
  "chat.history.failed": "De berichten konden niet worden geladen. Probeer het opnieuw.",
  "chat.text.code": "Code",
  "chat.text.done": "Klaar: ",
  "chat.text.table": "Tabel",
  "chat.text.to_do": "Te doen: ",
  "chat.transcript.announce.attachment": "{name} heeft een bijlage gestuurd",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Berichten",
  "chat.transcript.open_latest": "Naar de nieuwste berichten",
  "chat.transcript.scroll_to_newest": "Naar het nieuwste bericht scrollen",
  "chat.unsupported.title": "Dit bericht kan niet worden getoond",
};
