import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "ja"> = {
  "chat.tool.apple_pass.count": { zero: "パス{count}枚", other: "パス{count}枚" },
  "chat.tool.asked.connect": "Veskが{name}に、{title}への接続を依頼しました",
  "chat.tool.asked.fill": "Veskが{name}に、{title}の入力を依頼しました",
  "chat.tool.asked.others": "何人か",
  "chat.tool.asked.share": "Veskが{name}に、{source}の共有を依頼しました",
  "chat.tool.asked.share_contacts": "Veskが{name}に、連絡先の共有を依頼しました",
  "chat.tool.asked.share_location": "Veskが{name}に、位置情報の共有を依頼しました",
  "chat.tool.asked.share_memory": "Veskが{name}に、本人について覚えていることの共有を依頼しました",
  "chat.tool.asked.share_wallet": "Veskが{name}に、保管庫にあるものの共有を依頼しました",
  "chat.tool.asked.someone": "誰か",
  "chat.tool.browser.earlier_steps": {
    zero: "これまでの{count}ステップ",
    other: "これまでの{count}ステップ",
  },
  "chat.tool.awaited": "{name}さんが決めます",
  "chat.tool.changed": "読んだあとに内容が変わりました。もう一度確認してください。",
  "chat.tool.chosen": "選択済み",
  "chat.tool.send.failed": "送信されませんでした",
  "chat.tool.send.sending": "送信中…",
  "chat.tool.send.sent": "送信済み",
  "chat.tool.send.unknown": "送信された可能性があります",
  "chat.tool.steps_done": { zero: "{count}ステップ完了", other: "{count}ステップ完了" },
};
