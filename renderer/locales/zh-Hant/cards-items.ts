/*
 * Holds the Traditional Chinese text for product cards and for choosing among offers, including
 * how often an offer recurs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Intervals have a bare form, such as 每週, and a counted one, so 2 weeks gives 每 2 週. Zero and
 * other match there because Chinese nouns don't change with number, while the option count has a
 * zero text of its own, 沒有選項. The buy, compare and choice requests speak as the user.
 */
export const cardsItems: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.price.unconfirmed": "價格尚未確認",
  "chat.tool.items.buy": "購買這個",
  "chat.tool.items.buy_request": "請幫我買「{title}」：{url}",
  "chat.tool.items.checked": "查詢時間：{date}",
  "chat.tool.items.compare": "比較",
  "chat.tool.items.compare_request": "「{title}」和其他的比起來怎麼樣？{url}",
  "chat.tool.items.open_product": "打開商品網頁",
  "chat.tool.offers.choice": "我要 {title} 的「{offer}」。",
  "chat.tool.offers.choose": "選擇這個",
  "chat.tool.offers.choose_named": "選擇 {offer}",
  "chat.tool.offers.count": { zero: "沒有選項", other: "{count} 個選項" },
  "chat.tool.offers.every.day": "每天",
  "chat.tool.offers.every.month": "每月",
  "chat.tool.offers.every.week": "每週",
  "chat.tool.offers.every.year": "每年",
  "chat.tool.offers.every_count.day": { zero: "每 {count} 天", other: "每 {count} 天" },
  "chat.tool.offers.every_count.month": { zero: "每 {count} 個月", other: "每 {count} 個月" },
  "chat.tool.offers.every_count.week": { zero: "每 {count} 週", other: "每 {count} 週" },
  "chat.tool.offers.every_count.year": { zero: "每 {count} 年", other: "每 {count} 年" },
  "chat.tool.offers.showcase_title": "所有選項",
  "chat.tool.offers.view_all": "查看全部",
};
