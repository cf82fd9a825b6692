/*
 * Holds the Traditional Chinese text of the message composer: attachments, mentions, pasted text,
 * blocked sends and dictation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Three limits are written into the sentences and not passed in: four attachments, 20 MB and
 * 2,000,000 characters. They have to match what the app enforces, or the user is told a wrong
 * number. A blocked send has two texts, as a running upload needs only waiting, while a failed one
 * must be uploaded again or removed.
 */
export const composer: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.attach.file_failed.title": "無法附加「{filename}」。",
  "chat.attach.limit.message": "一則訊息最多可有四個附件。",
  "chat.attach.limit.title": "附件太多了。",
  "chat.attach.photo_failed.title": "無法附加照片。",
  "chat.attach.too_large": "檔案最大 20 MB。",
  "chat.attach.unsupported_image": "無法附加這種圖片。請試試 JPEG 或 PNG。",
  "chat.attach.waits": "檔案會隨你的下一則訊息傳送。",
  "chat.composer.editing.caption": "正在編輯訊息",
  "chat.composer.emoji_shortcuts": "表情符號捷徑",
  "chat.composer.field": "訊息",
  "chat.composer.mentions": "成員",
  "chat.composer.pasted_text.too_long": "貼上的文字太長了。上限為 2,000,000 個字元。",
  "chat.composer.placeholder": "說點什麼…",
  "chat.composer.recording": "正在錄音",
  "chat.composer.reply_placeholder": "寫下回覆…",
  "chat.composer.send_blocked.failed": "有附件沒有上傳。請重新上傳或移除它，才能傳送。",
  "chat.composer.send_blocked.uploading": "附件上傳完成後就能傳送。",
  "chat.composer.suggestion_count": {
    zero: "沒有建議",
    other: "{count} 個建議。用方向鍵選擇，再按 Enter 鍵。",
  },
  "chat.composer.transcribing": "正在轉成文字",
  "chat.composer.voice.cancel": "取消聽寫",
  "chat.composer.voice.microphone_off.message": "請在系統的隱私權設定中允許 Vesk 使用麥克風。",
  "chat.composer.voice.microphone_off.title": "無法取用麥克風",
  "chat.composer.voice.start": "聽寫",
  "chat.composer.voice.stop": "停止聽寫",
  "chat.composer.voice.transcribing": "正在轉成文字…",
};
