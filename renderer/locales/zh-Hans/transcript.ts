/*
 * Simplified Chinese text for the message transcript and its announcements.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * done and to_do are prefixes whose trailing space is part of the string; trimming it closes the
 * gap before the text that follows.
 */
export const transcript: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.history.failed": "无法载入消息。请重试。",
  "chat.text.code": "代码",
  "chat.text.done": "已完成： ",
  "chat.text.table": "表格",
  "chat.text.to_do": "待办： ",
  "chat.transcript.announce.attachment": "{name} 发送了附件",
  "chat.transcript.announce.message": "{name}：{text}",
  "chat.transcript.label": "消息",
  "chat.transcript.open_latest": "前往最新消息",
  "chat.transcript.scroll_to_newest": "滚动到最新消息",
  "chat.unsupported.title": "无法显示这条消息",
};
