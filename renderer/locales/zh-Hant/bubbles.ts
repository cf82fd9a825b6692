/*
 * Supplies the Traditional Chinese wording for message bubbles: their delivery states, their edit
 * and retry actions, and the typing line.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * `{count}` in the many form covers the others besides `{name}`, so 3 means four people typing;
 * zero falls back to the single name.
 */
export const bubbles: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.message.action.retry": "再試一次",
  "chat.message.action.take_back": "編輯",
  "chat.message.edited": "已編輯",
  "chat.message.failed": "未送達",
  "chat.message.receipt.read": "已讀",
  "chat.message.receipt.sent": "已傳送",
  "chat.message.sending": "正在傳送…",
  "chat.message.waiting_for_network": "正在等待網路連線…",
  "chat.tool.activity.title.working": "處理中",
  "chat.typing.agent": "{name}：{activity}",
  "chat.typing.many": { zero: "{name} 正在輸入", other: "{name} 和其他 {count} 人正在輸入" },
  "chat.typing.one": "{name} 正在輸入",
  "chat.typing.two": "{first} 和 {second} 正在輸入",
  "chat.typing.unnamed": "正在輸入",
};
