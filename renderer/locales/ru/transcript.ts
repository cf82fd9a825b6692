/*
 * Russian wording for the message history, its spoken-style announcements and the plain labels for
 * code, tables and tasks.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to-do labels end in a space so that task text can follow directly. "Отправляет" is
 * present tense, which avoids the gender a past form would need.
 */
export const transcript: TranslationOf<typeof english, "ru"> = {
  "chat.history.failed": "Не удалось загрузить сообщения. Попробуй ещё раз.",
  "chat.text.code": "Код",
  "chat.text.done": "Готово: ",
  "chat.text.table": "Таблица",
  "chat.text.to_do": "Сделать: ",
  "chat.transcript.announce.attachment": "{name} отправляет вложение",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Сообщения",
  "chat.transcript.open_latest": "К последним сообщениям",
  "chat.transcript.scroll_to_newest": "Прокрутить к самому новому сообщению",
  "chat.unsupported.title": "Это сообщение нельзя показать",
};
