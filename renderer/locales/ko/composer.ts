/*
 * Provides the Korean text around the message box: attachments, placeholders, suggestions and
 * voice dictation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of 4 files, 20MB and 2,000,000 characters are written into the sentences rather than
 * passed in, so changing a limit means editing the text too. The two send_blocked messages differ
 * in what the user must do: a failed upload has to be retried or removed, a running one only
 * waited for. The zero form of suggestion_count leaves out both the number and the key
 * instructions, as there is nothing to select.
 */
export const composer: TranslationOf<typeof english, "ko"> = {
  "chat.attach.file_failed.title": "‘{filename}’ 파일을 첨부하지 못했어요.",
  "chat.attach.limit.message": "메시지 하나에 첨부 파일을 4개까지 넣을 수 있어요.",
  "chat.attach.limit.title": "첨부 파일이 너무 많아요.",
  "chat.attach.photo_failed.title": "사진을 첨부하지 못했어요.",
  "chat.attach.too_large": "파일은 20MB까지 첨부할 수 있어요.",
  "chat.attach.unsupported_image": "이 형식의 이미지는 첨부할 수 없어요. JPEG나 PNG로 시도해 주세요.",
  "chat.attach.waits": "파일은 다음 메시지에 첨부돼요.",
  "chat.composer.editing.caption": "메시지 편집 중",
  "chat.composer.emoji_shortcuts": "이모지 단축어",
  "chat.composer.field": "메시지",
  "chat.composer.mentions": "멤버",
  "chat.composer.pasted_text.too_long": "붙여넣은 텍스트가 너무 길어요. 2,000,000자까지 붙여넣을 수 있어요.",
  "chat.composer.placeholder": "메시지를 입력하세요…",
  "chat.composer.recording": "녹음 중",
  "chat.composer.reply_placeholder": "답장을 입력하세요…",
  "chat.composer.send_blocked.failed":
    "첨부 파일 하나가 업로드되지 않았어요. 보내려면 다시 시도하거나 제거해 주세요.",
  "chat.composer.send_blocked.uploading": "첨부 파일 업로드가 끝나면 보낼 수 있어요.",
  "chat.composer.suggestion_count": {
    zero: "제안 없음",
    other: "제안 {count}개. 화살표 키로 선택한 다음 Enter 키를 누르세요.",
  },
  "chat.composer.transcribing": "받아쓰는 중",
  "chat.composer.voice.cancel": "받아쓰기 취소",
  "chat.composer.voice.microphone_off.message":
    "시스템의 개인정보 보호 설정에서 Vesk의 마이크 사용을 허용해 주세요.",
  "chat.composer.voice.microphone_off.title": "마이크 접근이 꺼져 있음",
  "chat.composer.voice.start": "받아쓰기",
  "chat.composer.voice.stop": "받아쓰기 중단",
  "chat.composer.voice.transcribing": "받아쓰는 중…",
};
