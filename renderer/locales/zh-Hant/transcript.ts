/*
 * Gives the Traditional Chinese text for the message transcript, its announcements and its text
 * labels.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to-do labels end in a space, so the item's text can follow directly.
 */
export const transcript: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.history.failed": "無法載入訊息。請再試一次。",
  "chat.text.code": "程式碼",
  "chat.text.done": "已完成： ",
  "chat.text.table": "表格",
  "chat.text.to_do": "待辦： ",
  "chat.transcript.announce.attachment": "{name} 傳送了附件",
  "chat.transcript.announce.message": "{name}：{text}",
  "chat.transcript.label": "訊息",
  "chat.transcript.open_latest": "前往最新訊息",
  "chat.transcript.scroll_to_newest": "捲動到最新訊息",
  "chat.unsupported.title": "無法顯示這則訊息",
};
