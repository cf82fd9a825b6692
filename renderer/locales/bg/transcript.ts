/*
 * Bulgarian text for the message list, its spoken-style announcements and the plain words that
 * stand for code, tables and task items.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Готово: " and "Предстои: " end in a space that belongs to the value; trimming it would glue the
 * label to the text after it.
 */
export const transcript: TranslationOf<typeof english, "bg"> = {
  "chat.history.failed": "Съобщенията не се заредиха. Опитайте отново.",
  "chat.text.code": "Код",
  "chat.text.done": "Готово: ",
  "chat.text.table": "Таблица",
  "chat.text.to_do": "Предстои: ",
  "chat.transcript.announce.attachment": "{name} изпрати прикачен файл",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Съобщения",
  "chat.transcript.open_latest": "Към последните съобщения",
  "chat.transcript.scroll_to_newest": "Превъртане до най-новото съобщение",
  "chat.unsupported.title": "Това съобщение не може да се покаже",
};
