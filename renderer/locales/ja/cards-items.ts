import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "ja"> = {
  "chat.price.unconfirmed": "価格は未確定",
  "chat.tool.items.buy": "これを買う",
  "chat.tool.items.buy_request": "「{title}」を買って: {url}",
  "chat.tool.items.checked": "確認日: {date}",
  "chat.tool.items.compare": "比較",
  "chat.tool.items.compare_request": "「{title}」はほかと比べてどう？ {url}",
  "chat.tool.items.open_product": "商品ページを開く",
  "chat.tool.offers.choice": "{title}の「{offer}」にする。",
  "chat.tool.offers.choose": "これを選ぶ",
  "chat.tool.offers.choose_named": "{offer}を選ぶ",
  "chat.tool.offers.count": { zero: "選択肢なし", other: "選択肢{count}件" },
  "chat.tool.offers.every.day": "毎日",
  "chat.tool.offers.every.month": "毎月",
  "chat.tool.offers.every.week": "毎週",
  "chat.tool.offers.every.year": "毎年",
  "chat.tool.offers.every_count.day": { zero: "{count}日ごと", other: "{count}日ごと" },
  "chat.tool.offers.every_count.month": { zero: "{count}か月ごと", other: "{count}か月ごと" },
  "chat.tool.offers.every_count.week": { zero: "{count}週間ごと", other: "{count}週間ごと" },
  "chat.tool.offers.every_count.year": { zero: "{count}年ごと", other: "{count}年ごと" },
  "chat.tool.offers.showcase_title": "すべての選択肢",
  "chat.tool.offers.view_all": "すべて見る",
};
