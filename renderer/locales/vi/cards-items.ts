/*
 * Vietnamese text for product and offer cards, including prices, comparison, choosing and repeat
 * billing intervals.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The every keys cover an interval of one, such as "hằng tháng" for monthly, and every_count
 * covers a stated number: 3 months gives "3 tháng một lần". In offers.count the zero form is a
 * sentence without a number, so 0 reads "Không có lựa chọn nào" and 4 reads "4 lựa chọn". The
 * request texts carry the url slot so that the product stays identifiable in the message.
 */
export const cardsItems: TranslationOf<typeof english, "vi"> = {
  "chat.price.unconfirmed": "Giá chưa được xác nhận",
  "chat.tool.items.buy": "Mua món này",
  "chat.tool.items.buy_request": "Mua giúp mình “{title}” nhé: {url}",
  "chat.tool.items.checked": "Ngày kiểm tra: {date}",
  "chat.tool.items.compare": "So sánh",
  "chat.tool.items.compare_request": "“{title}” so với những món khác thì thế nào? {url}",
  "chat.tool.items.open_product": "Mở trang sản phẩm",
  "chat.tool.offers.choice": "Mình chọn “{offer}” của {title}.",
  "chat.tool.offers.choose": "Chọn mục này",
  "chat.tool.offers.choose_named": "Chọn {offer}",
  "chat.tool.offers.count": { zero: "Không có lựa chọn nào", other: "{count} lựa chọn" },
  "chat.tool.offers.every.day": "hằng ngày",
  "chat.tool.offers.every.month": "hằng tháng",
  "chat.tool.offers.every.week": "hằng tuần",
  "chat.tool.offers.every.year": "hằng năm",
  "chat.tool.offers.every_count.day": { zero: "{count} ngày một lần", other: "{count} ngày một lần" },
  "chat.tool.offers.every_count.month": { zero: "{count} tháng một lần", other: "{count} tháng một lần" },
  "chat.tool.offers.every_count.week": { zero: "{count} tuần một lần", other: "{count} tuần một lần" },
  "chat.tool.offers.every_count.year": { zero: "{count} năm một lần", other: "{count} năm một lần" },
  "chat.tool.offers.showcase_title": "Tất cả lựa chọn",
  "chat.tool.offers.view_all": "Xem tất cả",
};
