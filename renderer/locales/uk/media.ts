import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "uk"> = {
  "attachment.archive.file_count": {
    zero: "Файлів: {count}",
    one: "{count} файл",
    few: "{count} файли",
    many: "{count} файлів",
    other: "{count} файлу",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "Слів: {display_count}",
    one: "{display_count} слово",
    few: "{display_count} слова",
    many: "{display_count} слів",
    other: "{display_count} слова",
  },
  "chat.file.unnamed": "Файл",
  "chat.gallery.copy_image": "Копіювати зображення",
  "chat.gallery.loading": "Завантаження зображення",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF недоступний",
  "chat.link_card.action.directions": "Маршрут",
  "chat.link_card.action.listen": "Слухати",
  "chat.link_card.action.play": "Відтворити",
  "chat.link_card.action.watch": "Дивитися",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, не вдалося завантажити",
  "chat.media.label.more": "{name}, ще {count}",
  "chat.media.more": "+{count}",
};
