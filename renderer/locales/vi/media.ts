import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "vi"> = {
  "attachment.archive.file_count": { zero: "{count} tệp", other: "{count} tệp" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count} từ", other: "{display_count} từ" },
  "chat.file.unnamed": "Tệp",
  "chat.gallery.copy_image": "Sao chép hình ảnh",
  "chat.gallery.loading": "Đang tải hình ảnh",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "Ảnh GIF: {title}",
  "chat.gif.label.untitled": "Ảnh GIF",
  "chat.gif.unavailable": "Ảnh GIF không có sẵn",
  "chat.link_card.action.directions": "Chỉ đường",
  "chat.link_card.action.listen": "Nghe",
  "chat.link_card.action.play": "Phát",
  "chat.link_card.action.watch": "Xem",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, không tải được",
  "chat.media.label.more": "{name}, {count} mục nữa",
  "chat.media.more": "+{count}",
};
