/*
 * Captions attachments, gallery images, GIFs and link cards in Hindi.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * फ़ाइल changes with number, so 1 gives "1 फ़ाइल" and 3 gives "3 फ़ाइलें", with zero taking the
 * plural. शब्द does not change. word_count prints {display_count} where file_count prints {count},
 * so the two placeholders are not interchangeable.
 */
export const media: TranslationOf<typeof english, "hi"> = {
  "attachment.archive.file_count": { zero: "{count} फ़ाइलें", one: "{count} फ़ाइल", other: "{count} फ़ाइलें" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} शब्द",
    one: "{display_count} शब्द",
    other: "{display_count} शब्द",
  },
  "chat.file.unnamed": "फ़ाइल",
  "chat.gallery.copy_image": "इमेज कॉपी करें",
  "chat.gallery.loading": "इमेज लोड हो रही है",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF उपलब्ध नहीं है",
  "chat.link_card.action.directions": "रास्ता देखें",
  "chat.link_card.action.listen": "सुनें",
  "chat.link_card.action.play": "चलाएँ",
  "chat.link_card.action.watch": "देखें",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, लोड नहीं हो सका",
  "chat.media.label.more": "{name}, {count} और",
  "chat.media.more": "+{count}",
};
