import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "sv"> = {
  "chat.price.unconfirmed": "Priset är inte bekräftat",
  "chat.tool.items.buy": "Köp det här",
  "chat.tool.items.buy_request": "Köp ”{title}” åt mig, tack: {url}",
  "chat.tool.items.checked": "Kontrollerat {date}",
  "chat.tool.items.compare": "Jämför",
  "chat.tool.items.compare_request": "Hur står sig ”{title}” mot andra? {url}",
  "chat.tool.items.open_product": "Öppna produktens sida",
  "chat.tool.offers.choice": "Jag tar ”{offer}” av {title}.",
  "chat.tool.offers.choose": "Välj det här",
  "chat.tool.offers.choose_named": "Välj {offer}",
  "chat.tool.offers.count": {
    zero: "Inga alternativ",
    one: "{count} alternativ",
    other: "{count} alternativ",
  },
  "chat.tool.offers.every.day": "varje dag",
  "chat.tool.offers.every.month": "varje månad",
  "chat.tool.offers.every.week": "varje vecka",
  "chat.tool.offers.every.year": "varje år",
  "chat.tool.offers.every_count.day": {
    zero: "med {count} dagars mellanrum",
    one: "med {count} dags mellanrum",
    other: "med {count} dagars mellanrum",
  },
  "chat.tool.offers.every_count.month": {
    zero: "med {count} månaders mellanrum",
    one: "med {count} månads mellanrum",
    other: "med {count} månaders mellanrum",
  },
  "chat.tool.offers.every_count.week": {
    zero: "med {count} veckors mellanrum",
    one: "med {count} veckas mellanrum",
    other: "med {count} veckors mellanrum",
  },
  "chat.tool.offers.every_count.year": {
    zero: "med {count} års mellanrum",
    one: "med {count} års mellanrum",
    other: "med {count} års mellanrum",
  },
  "chat.tool.offers.showcase_title": "Alla alternativ",
  "chat.tool.offers.view_all": "Visa alla",
};
