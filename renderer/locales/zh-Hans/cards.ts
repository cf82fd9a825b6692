/*
 * Simplified Chinese text shared by tool cards: requests made to members, send states and step
 * counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * asked.someone and asked.others are noun phrases that fit grammatically where {name} stands.
 * send.unknown says the message may have gone out, so it must not be merged with send.failed,
 * which says it did not. The step counts use one wording for zero and other.
 */
export const cards: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.tool.apple_pass.count": { zero: "{count} 张凭证", other: "{count} 张凭证" },
  "chat.tool.asked.connect": "Vesk 请 {name} 连接 {title}",
  "chat.tool.asked.fill": "Vesk 请 {name} 填写 {title}",
  "chat.tool.asked.others": "几位成员",
  "chat.tool.asked.share": "Vesk 请 {name} 共享 {source}",
  "chat.tool.asked.share_contacts": "Vesk 请 {name} 共享通讯录",
  "chat.tool.asked.share_location": "Vesk 请 {name} 共享位置",
  "chat.tool.asked.share_memory": "Vesk 请 {name} 共享关于自己的记忆",
  "chat.tool.asked.share_wallet": "Vesk 请 {name} 共享其保险库中的内容",
  "chat.tool.asked.someone": "某位成员",
  "chat.tool.browser.earlier_steps": { zero: "之前的 {count} 个步骤", other: "之前的 {count} 个步骤" },
  "chat.tool.awaited": "由 {name} 决定",
  "chat.tool.changed": "你阅读后，内容有变动。请重新查看。",
  "chat.tool.chosen": "你的选择",
  "chat.tool.send.failed": "未发送",
  "chat.tool.send.sending": "正在发送…",
  "chat.tool.send.sent": "已发送",
  "chat.tool.send.unknown": "可能已发送",
  "chat.tool.steps_done": { zero: "已完成 {count} 个步骤", other: "已完成 {count} 个步骤" },
};
