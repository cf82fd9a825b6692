/*
 * Turkish wording for product and offer cards: prices, comparison, purchase requests, the number
 * of options and how often a charge or delivery repeats.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Intervals come in two sets: the fixed texts mean once per unit ("ayda bir"), and the counted
 * ones take a number, so 3 months gives "3 ayda bir". The unit carries the ending and stays
 * singular, which makes the counted forms identical. The option count differs at zero, where it
 * says there are none instead of printing 0. In the buy and compare requests {url} comes last with
 * no punctuation after it, so none can be read as part of the address.
 */
export const cardsItems: TranslationOf<typeof english, "tr"> = {
  "chat.price.unconfirmed": "Fiyat kesinleşmedi",
  "chat.tool.items.buy": "Bunu satın al",
  "chat.tool.items.buy_request": "Lütfen benim için şunu satın al: “{title}” {url}",
  "chat.tool.items.checked": "Kontrol edildi: {date}",
  "chat.tool.items.compare": "Karşılaştır",
  "chat.tool.items.compare_request": "“{title}” diğerlerine göre nasıl? {url}",
  "chat.tool.items.open_product": "Ürünün sayfasını aç",
  "chat.tool.offers.choice": "{title} için “{offer}” seçeneğini alıyorum.",
  "chat.tool.offers.choose": "Bunu seç",
  "chat.tool.offers.choose_named": "Seç: {offer}",
  "chat.tool.offers.count": { zero: "Seçenek yok", one: "{count} seçenek", other: "{count} seçenek" },
  "chat.tool.offers.every.day": "günde bir",
  "chat.tool.offers.every.month": "ayda bir",
  "chat.tool.offers.every.week": "haftada bir",
  "chat.tool.offers.every.year": "yılda bir",
  "chat.tool.offers.every_count.day": {
    zero: "{count} günde bir",
    one: "{count} günde bir",
    other: "{count} günde bir",
  },
  "chat.tool.offers.every_count.month": {
    zero: "{count} ayda bir",
    one: "{count} ayda bir",
    other: "{count} ayda bir",
  },
  "chat.tool.offers.every_count.week": {
    zero: "{count} haftada bir",
    one: "{count} haftada bir",
    other: "{count} haftada bir",
  },
  "chat.tool.offers.every_count.year": {
    zero: "{count} yılda bir",
    one: "{count} yılda bir",
    other: "{count} yılda bir",
  },
  "chat.tool.offers.showcase_title": "Tüm seçenekler",
  "chat.tool.offers.view_all": "Tümünü görüntüle",
};
