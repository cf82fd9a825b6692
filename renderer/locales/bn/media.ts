/*
 * Labels attachments, galleries, GIFs and link cards in Bengali.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count shows {display_count}, not {count} as the file count does, so the two slots are
 * not interchangeable. "label.more" needs no plural forms since the Bengali text is the same for
 * any number. The gallery position reads as "2 / 5", so its index counts from 1.
 */
export const media: TranslationOf<typeof english, "bn"> = {
  "attachment.archive.file_count": { zero: "{count}টি ফাইল", one: "{count}টি ফাইল", other: "{count}টি ফাইল" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count}টি শব্দ",
    one: "{display_count}টি শব্দ",
    other: "{display_count}টি শব্দ",
  },
  "chat.file.unnamed": "ফাইল",
  "chat.gallery.copy_image": "ছবি কপি করুন",
  "chat.gallery.loading": "ছবি লোড হচ্ছে",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF পাওয়া যাচ্ছে না",
  "chat.link_card.action.directions": "পথনির্দেশ",
  "chat.link_card.action.listen": "শুনুন",
  "chat.link_card.action.play": "চালান",
  "chat.link_card.action.watch": "দেখুন",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, লোড করা যায়নি",
  "chat.media.label.more": "{name}, আরও {count}টি",
  "chat.media.more": "+{count}",
};
