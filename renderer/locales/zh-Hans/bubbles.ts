import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

export const bubbles: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.message.action.retry": "重试",
  "chat.message.action.take_back": "编辑",
  "chat.message.edited": "已编辑",
  "chat.message.failed": "未送达",
  "chat.message.receipt.read": "已读",
  "chat.message.receipt.sent": "已发送",
  "chat.message.sending": "正在发送…",
  "chat.message.waiting_for_network": "正在等待网络…",
  "chat.tool.activity.title.working": "正在工作",
  "chat.typing.agent": "{name}：{activity}",
  "chat.typing.many": { zero: "{name} 正在输入", other: "{name} 和其他 {count} 人正在输入" },
  "chat.typing.one": "{name} 正在输入",
  "chat.typing.two": "{first} 和 {second} 正在输入",
  "chat.typing.unnamed": "正在输入",
};
