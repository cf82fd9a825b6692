/*
 * Supplies Bulgarian labels for attachments, the image gallery, GIFs and link cards.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count displays {display_count}, unlike the file count, which displays {count}; swapping
 * the names would leave a placeholder unfilled. Gallery position is just numbers, such as "3 /
 * 12", and "+{count}" marks further items.
 */
export const media: TranslationOf<typeof english, "bg"> = {
  "attachment.archive.file_count": { zero: "{count} файла", one: "{count} файл", other: "{count} файла" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} думи",
    one: "{display_count} дума",
    other: "{display_count} думи",
  },
  "chat.file.unnamed": "Файл",
  "chat.gallery.copy_image": "Копиране на изображението",
  "chat.gallery.loading": "Изображението се зарежда",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF анимацията не е достъпна",
  "chat.link_card.action.directions": "Упътвания",
  "chat.link_card.action.listen": "Слушане",
  "chat.link_card.action.play": "Пускане",
  "chat.link_card.action.watch": "Гледане",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, неуспешно зареждане",
  "chat.media.label.more": "{name}, още {count}",
  "chat.media.more": "+{count}",
};
