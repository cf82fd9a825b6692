/*
 * Labels attachments, the image gallery, GIFs and link cards in Korean.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count} rather than {count}, so a value already formatted as
 * "1,200" shows as "1,200단어". Gallery position is plain "{index} / {total}", for example "2 / 5",
 * and reads properly only with an index starting at 1.
 */
export const media: TranslationOf<typeof english, "ko"> = {
  "attachment.archive.file_count": { zero: "파일 {count}개", other: "파일 {count}개" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count}단어", other: "{display_count}단어" },
  "chat.file.unnamed": "파일",
  "chat.gallery.copy_image": "이미지 복사",
  "chat.gallery.loading": "이미지 불러오는 중",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF를 사용할 수 없음",
  "chat.link_card.action.directions": "길찾기",
  "chat.link_card.action.listen": "듣기",
  "chat.link_card.action.play": "재생",
  "chat.link_card.action.watch": "보기",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, 불러오지 못함",
  "chat.media.label.more": "{name}, {count}개 더",
  "chat.media.more": "+{count}",
};
