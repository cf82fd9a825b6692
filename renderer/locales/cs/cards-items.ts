/*
 * Supplies the Czech text for product and offer cards: prices, buying, comparing, choosing an
 * option and how often something recurs. Plain entries are single strings, while counted ones are
 * objects with one wording per plural category.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Czech takes one for 1, few for 2 to 4, many for fractions, and other for 0 and from 5 up. So 3
 * days gives “jednou za 3 dny” and 5 gives “jednou za 5 dní”. The one forms for day, week and year
 * drop the number (“každý den”), but month keeps it. Titles sit in quotation marks so that they
 * need no case ending.
 */
export const cardsItems: TranslationOf<typeof english, "cs"> = {
  "chat.price.unconfirmed": "Cena není potvrzená",
  "chat.tool.items.buy": "Koupit",
  "chat.tool.items.buy_request": "Kup mi prosím „{title}“: {url}",
  "chat.tool.items.checked": "Ověřeno {date}",
  "chat.tool.items.compare": "Porovnat",
  "chat.tool.items.compare_request": "Jak si „{title}“ stojí ve srovnání s ostatními? {url}",
  "chat.tool.items.open_product": "Otevřít stránku produktu",
  "chat.tool.offers.choice": "Beru „{offer}“ z nabídky {title}.",
  "chat.tool.offers.choose": "Vybrat",
  "chat.tool.offers.choose_named": "Vybrat: {offer}",
  "chat.tool.offers.count": {
    zero: "Žádné možnosti",
    one: "{count} možnost",
    few: "{count} možnosti",
    many: "{count} možnosti",
    other: "{count} možností",
  },
  "chat.tool.offers.every_count.day": {
    zero: "jednou za {count} dní",
    one: "každý den",
    few: "jednou za {count} dny",
    many: "jednou za {count} dne",
    other: "jednou za {count} dní",
  },
  "chat.tool.offers.every_count.month": {
    zero: "jednou za {count} měsíců",
    one: "jednou za {count} měsíc",
    few: "jednou za {count} měsíce",
    many: "jednou za {count} měsíce",
    other: "jednou za {count} měsíců",
  },
  "chat.tool.offers.every_count.week": {
    zero: "jednou za {count} týdnů",
    one: "každý týden",
    few: "jednou za {count} týdny",
    many: "jednou za {count} týdne",
    other: "jednou za {count} týdnů",
  },
  "chat.tool.offers.every_count.year": {
    zero: "jednou za {count} let",
    one: "každý rok",
    few: "jednou za {count} roky",
    many: "jednou za {count} roku",
    other: "jednou za {count} let",
  },
  "chat.tool.offers.showcase_title": "Všechny možnosti",
  "chat.tool.offers.view_all": "Zobrazit vše",
};
