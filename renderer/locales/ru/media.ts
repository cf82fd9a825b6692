import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "ru"> = {
  "attachment.archive.file_count": {
    zero: "Файлов: {count}",
    one: "{count} файл",
    few: "{count} файла",
    many: "{count} файлов",
    other: "{count} файла",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "Слов: {display_count}",
    one: "{display_count} слово",
    few: "{display_count} слова",
    many: "{display_count} слов",
    other: "{display_count} слова",
  },
  "chat.file.unnamed": "Файл",
  "chat.gallery.copy_image": "Копировать изображение",
  "chat.gallery.loading": "Загрузка изображения",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "Гифка: {title}",
  "chat.gif.label.untitled": "Гифка",
  "chat.gif.unavailable": "Гифка недоступна",
  "chat.link_card.action.directions": "Маршрут",
  "chat.link_card.action.listen": "Слушать",
  "chat.link_card.action.play": "Воспроизвести",
  "chat.link_card.action.watch": "Смотреть",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, не удалось загрузить",
  "chat.media.label.more": "{name}, ещё {count}",
  "chat.media.more": "+{count}",
};
