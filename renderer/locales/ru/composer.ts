import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

export const composer: TranslationOf<typeof english, "ru"> = {
  "chat.attach.file_failed.title": "Не удалось прикрепить «{filename}».",
  "chat.attach.limit.message": "В сообщении может быть до четырёх вложений.",
  "chat.attach.limit.title": "Слишком много вложений.",
  "chat.attach.photo_failed.title": "Не удалось прикрепить фото.",
  "chat.attach.too_large": "Файл может быть не больше 20 МБ.",
  "chat.attach.unsupported_image": "Изображение такого типа прикрепить нельзя. Попробуй JPEG или PNG.",
  "chat.attach.waits": "Файлы уйдут со следующим сообщением.",
  "chat.composer.editing.caption": "Правка сообщения",
  "chat.composer.emoji_shortcuts": "Подсказки эмодзи",
  "chat.composer.field": "Сообщение",
  "chat.composer.mentions": "Участники",
  "chat.composer.pasted_text.too_long": "Вставленный текст слишком длинный. Предел — 2 000 000 символов.",
  "chat.composer.placeholder": "Скажи что-нибудь…",
  "chat.composer.recording": "Запись",
  "chat.composer.reply_placeholder": "Напиши ответ…",
  "chat.composer.send_blocked.failed":
    "Одно из вложений не загрузилось. Попробуй ещё раз или убери его, чтобы отправить сообщение.",
  "chat.composer.send_blocked.uploading": "Отправить можно, когда загрузятся вложения.",
  "chat.composer.suggestion_count": {
    zero: "Подсказок нет",
    one: "{count} подсказка. Нажми Enter, чтобы вставить выбранную.",
    few: "{count} подсказки. Выбери клавишами со стрелками и нажми Enter.",
    many: "{count} подсказок. Выбери клавишами со стрелками и нажми Enter.",
    other: "{count} подсказки. Выбери клавишами со стрелками и нажми Enter.",
  },
  "chat.composer.transcribing": "Расшифровка",
  "chat.composer.voice.cancel": "Отменить диктовку",
  "chat.composer.voice.microphone_off.message":
    "Разреши Vesk использовать микрофон в настройках конфиденциальности системы.",
  "chat.composer.voice.microphone_off.title": "Доступ к микрофону выключен",
  "chat.composer.voice.start": "Диктовать",
  "chat.composer.voice.stop": "Остановить диктовку",
  "chat.composer.voice.transcribing": "Расшифровка…",
};
