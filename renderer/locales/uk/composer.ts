import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

export const composer: TranslationOf<typeof english, "uk"> = {
  "chat.attach.file_failed.title": "Не вдалося прикріпити «{filename}».",
  "chat.attach.limit.message": "Повідомлення може мати до чотирьох вкладень.",
  "chat.attach.limit.title": "Забагато вкладень.",
  "chat.attach.photo_failed.title": "Не вдалося прикріпити фото.",
  "chat.attach.too_large": "Розмір файлу — до 20 МБ.",
  "chat.attach.unsupported_image": "Зображення такого типу не можна прикріпити. Спробуй JPEG або PNG.",
  "chat.attach.waits": "Файли підуть із наступним повідомленням.",
  "chat.composer.editing.caption": "Редагування повідомлення",
  "chat.composer.emoji_shortcuts": "Швидкий вибір емодзі",
  "chat.composer.field": "Повідомлення",
  "chat.composer.mentions": "Учасники",
  "chat.composer.pasted_text.too_long": "Вставлений текст задовгий. Обмеження — 2 000 000 символів.",
  "chat.composer.placeholder": "Скажи щось…",
  "chat.composer.recording": "Запис",
  "chat.composer.reply_placeholder": "Напиши відповідь…",
  "chat.composer.send_blocked.failed":
    "Вкладення не вивантажено. Спробуй ще раз або прибери його, щоб надіслати.",
  "chat.composer.send_blocked.uploading": "Надіслати можна буде, щойно вкладення вивантажаться.",
  "chat.composer.suggestion_count": {
    zero: "Немає підказок",
    one: "{count} підказка. Натисни Enter, щоб вставити.",
    few: "{count} підказки. Вибери клавішами зі стрілками, потім натисни Enter.",
    many: "{count} підказок. Вибери клавішами зі стрілками, потім натисни Enter.",
    other: "{count} підказки. Вибери клавішами зі стрілками, потім натисни Enter.",
  },
  "chat.composer.transcribing": "Розпізнавання мовлення",
  "chat.composer.voice.cancel": "Скасувати диктування",
  "chat.composer.voice.microphone_off.message":
    "Дозволь Vesk використовувати мікрофон у параметрах конфіденційності системи.",
  "chat.composer.voice.microphone_off.title": "Немає доступу до мікрофона",
  "chat.composer.voice.start": "Диктувати",
  "chat.composer.voice.stop": "Зупинити диктування",
  "chat.composer.voice.transcribing": "Розпізнаємо мовлення…",
};
