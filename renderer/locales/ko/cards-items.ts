/*
 * Supplies the Korean wording for product cards and offers, including prices, billing intervals
 * and the requests made from them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * every.* covers an interval of one, every_count.* a number of units: 3 months reads "3개월마다". Its
 * zero and other forms match, whereas offers.count changes to "옵션 없음" at zero. The *_request texts
 * speak as the user, and 상품 after {title} keeps the particles correct.
 */
export const cardsItems: TranslationOf<typeof english, "ko"> = {
  "chat.price.unconfirmed": "가격 확정 안 됨",
  "chat.tool.items.buy": "이 상품 구매",
  "chat.tool.items.buy_request": "‘{title}’ 상품을 구매해 주세요: {url}",
  "chat.tool.items.checked": "{date} 확인함",
  "chat.tool.items.compare": "비교",
  "chat.tool.items.compare_request": "‘{title}’ 상품은 다른 상품과 비교하면 어떤가요? {url}",
  "chat.tool.items.open_product": "상품 페이지 열기",
  "chat.tool.offers.choice": "{title}에서 ‘{offer}’ 옵션으로 할게요.",
  "chat.tool.offers.choose": "선택",
  "chat.tool.offers.choose_named": "{offer} 선택",
  "chat.tool.offers.count": { zero: "옵션 없음", other: "옵션 {count}개" },
  "chat.tool.offers.every.day": "매일",
  "chat.tool.offers.every.month": "매월",
  "chat.tool.offers.every.week": "매주",
  "chat.tool.offers.every.year": "매년",
  "chat.tool.offers.every_count.day": { zero: "{count}일마다", other: "{count}일마다" },
  "chat.tool.offers.every_count.month": { zero: "{count}개월마다", other: "{count}개월마다" },
  "chat.tool.offers.every_count.week": { zero: "{count}주마다", other: "{count}주마다" },
  "chat.tool.offers.every_count.year": { zero: "{count}년마다", other: "{count}년마다" },
  "chat.tool.offers.showcase_title": "모든 옵션",
  "chat.tool.offers.view_all": "모두 보기",
};
