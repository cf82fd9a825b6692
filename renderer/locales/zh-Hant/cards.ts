/*
 * Supplies the Traditional Chinese text for chat cards: what Vesk asked of someone, sending states
 * and step counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * 某人 and 一些人 are words for one person or several without a name, and both read correctly where the
 * asked entries take `{name}`. The unknown sending state says the message may have been sent; keep
 * it distinct from failed, which says it wasn't, or a user may send twice.
 */
export const cards: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.tool.apple_pass.count": { zero: "{count} 張票卡", other: "{count} 張票卡" },
  "chat.tool.asked.connect": "Vesk 請 {name} 連接 {title}",
  "chat.tool.asked.fill": "Vesk 請 {name} 填寫 {title}",
  "chat.tool.asked.others": "一些人",
  "chat.tool.asked.share": "Vesk 請 {name} 分享 {source}",
  "chat.tool.asked.share_contacts": "Vesk 請 {name} 分享聯絡人",
  "chat.tool.asked.share_location": "Vesk 請 {name} 分享位置",
  "chat.tool.asked.share_memory": "Vesk 請 {name} 分享 Vesk 記得的個人資訊",
  "chat.tool.asked.share_wallet": "Vesk 請 {name} 分享保險庫中的內容",
  "chat.tool.asked.someone": "某人",
  "chat.tool.browser.earlier_steps": { zero: "{count} 個先前的步驟", other: "{count} 個先前的步驟" },
  "chat.tool.awaited": "由 {name} 決定",
  "chat.tool.changed": "你閱讀後，內容有變動。請重新查看。",
  "chat.tool.chosen": "你的選擇",
  "chat.tool.send.failed": "未傳送",
  "chat.tool.send.sending": "正在傳送…",
  "chat.tool.send.sent": "已傳送",
  "chat.tool.send.unknown": "可能已傳送",
  "chat.tool.steps_done": { zero: "已完成 {count} 個步驟", other: "已完成 {count} 個步驟" },
};
