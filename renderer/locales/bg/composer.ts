/*
 * Translates the message composer: attaching files, pasting text, replying and editing, emoji and
 * mention suggestions, and dictation with its microphone permission.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2 000 000 characters are written into the sentences
 * instead of being inserted, so changing a limit in the code means changing these texts as well.
 * The suggestion forms differ in more than number: one suggestion says to press Enter, while
 * several first say to choose with the arrow keys. Zero gives no key hint because there is nothing
 * to insert.
 */
export const composer: TranslationOf<typeof english, "bg"> = {
  "chat.attach.file_failed.title": "„{filename}“ не можа да се прикачи.",
  "chat.attach.limit.message": "В едно съобщение може да има до четири прикачени файла.",
  "chat.attach.limit.title": "Твърде много прикачени файлове.",
  "chat.attach.photo_failed.title": "Снимката не можа да се прикачи.",
  "chat.attach.too_large": "Файлът може да е до 20 MB.",
  "chat.attach.unsupported_image": "Този вид изображение не може да се прикачи. Опитайте с JPEG или PNG.",
  "chat.attach.waits": "Файловете ще са в следващото ви съобщение.",
  "chat.composer.editing.caption": "Редактирате съобщение",
  "chat.composer.emoji_shortcuts": "Бързи емоджита",
  "chat.composer.field": "Съобщение",
  "chat.composer.mentions": "Участници",
  "chat.composer.pasted_text.too_long": "Поставеният текст е твърде дълъг. Ограничението е 2 000 000 знака.",
  "chat.composer.placeholder": "Кажете нещо…",
  "chat.composer.recording": "Записва се",
  "chat.composer.reply_placeholder": "Напишете отговор…",
  "chat.composer.send_blocked.failed":
    "Един от прикачените файлове не се качи. Качете го отново или го премахнете, за да изпратите.",
  "chat.composer.send_blocked.uploading": "Ще можете да изпратите, когато прикачените файлове се качат.",
  "chat.composer.suggestion_count": {
    zero: "Няма предложения",
    one: "{count} предложение. Натиснете Enter, за да го вмъкнете.",
    other: "{count} предложения. Изберете с клавишите със стрелки, после натиснете Enter.",
  },
  "chat.composer.transcribing": "Превръща се в текст",
  "chat.composer.voice.cancel": "Отказ от диктовката",
  "chat.composer.voice.failed": "Записът ви не можа да се превърне в текст.",
  "chat.composer.voice.microphone_off.message":
    "Разрешете на Vesk да ползва микрофона в настройките за поверителност на системата.",
  "chat.composer.voice.microphone_off.title": "Няма достъп до микрофона",
  "chat.composer.voice.start": "Диктуване",
  "chat.composer.voice.stop": "Край на диктовката",
  "chat.composer.voice.transcribing": "Превръща се в текст…",
};
