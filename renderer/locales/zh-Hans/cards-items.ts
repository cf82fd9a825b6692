/*
 * Simplified Chinese text for product cards and for choosing between offers, including
 * billing-style intervals.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Intervals come in two shapes: every.month reads 每月 with no number, while every_count.month with
 * a count of 3 reads 每 3 个月. Month takes the measure word 个, unlike day, week and year.
 * offers.count drops the number at zero and says there are no options.
 */
export const cardsItems: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.price.unconfirmed": "价格未确认",
  "chat.tool.items.buy": "买这个",
  "chat.tool.items.buy_request": "请帮我买“{title}”：{url}",
  "chat.tool.items.checked": "查询时间：{date}",
  "chat.tool.items.compare": "比较",
  "chat.tool.items.compare_request": "“{title}”和其他的比怎么样？{url}",
  "chat.tool.items.open_product": "打开商品页面",
  "chat.tool.offers.choice": "我选 {title} 的“{offer}”。",
  "chat.tool.offers.choose": "选这个",
  "chat.tool.offers.choose_named": "选择 {offer}",
  "chat.tool.offers.count": { zero: "没有选项", other: "{count} 个选项" },
  "chat.tool.offers.every.day": "每天",
  "chat.tool.offers.every.month": "每月",
  "chat.tool.offers.every.week": "每周",
  "chat.tool.offers.every.year": "每年",
  "chat.tool.offers.every_count.day": { zero: "每 {count} 天", other: "每 {count} 天" },
  "chat.tool.offers.every_count.month": { zero: "每 {count} 个月", other: "每 {count} 个月" },
  "chat.tool.offers.every_count.week": { zero: "每 {count} 周", other: "每 {count} 周" },
  "chat.tool.offers.every_count.year": { zero: "每 {count} 年", other: "每 {count} 年" },
  "chat.tool.offers.showcase_title": "所有选项",
  "chat.tool.offers.view_all": "查看全部",
};
