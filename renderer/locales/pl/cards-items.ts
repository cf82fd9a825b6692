/*
 * Polish texts for product and offer cards: buying, comparing, choosing an option and how often a
 * charge or delivery repeats.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The `every_count` entries change the noun with the number: weeks give "co 2 tygodnie", "co 5
 * tygodni" and, for a fraction such as 1.5, the `other` form "tygodnia". Years switch stems, from
 * "rok" to "lata" and "lat", so a form cannot be built by adding an ending. The month, week and
 * year zero forms use abbreviations, which avoid agreement. `choice` uses the present tense
 * "Wybieram", because a past tense would reveal the speaker's gender.
 */
export const cardsItems: TranslationOf<typeof english, "pl"> = {
  "chat.price.unconfirmed": "Cena niepotwierdzona",
  "chat.tool.items.buy": "Kup to",
  "chat.tool.items.buy_request": "Kup to dla mnie: „{title}” {url}",
  "chat.tool.items.checked": "Sprawdzono: {date}",
  "chat.tool.items.compare": "Porównaj",
  "chat.tool.items.compare_request": "Jak „{title}” wypada na tle innych? {url}",
  "chat.tool.items.open_product": "Otwórz stronę produktu",
  "chat.tool.offers.choice": "Wybieram „{offer}” – {title}.",
  "chat.tool.offers.choose": "Wybierz to",
  "chat.tool.offers.choose_named": "Wybierz: {offer}",
  "chat.tool.offers.count": {
    zero: "Brak opcji",
    one: "{count} opcja",
    few: "{count} opcje",
    many: "{count} opcji",
    other: "{count} opcji",
  },
  "chat.tool.offers.every_count.day": {
    zero: "co {count} dni",
    one: "co {count} dzień",
    few: "co {count} dni",
    many: "co {count} dni",
    other: "co {count} dnia",
  },
  "chat.tool.offers.every_count.month": {
    zero: "co {count} mies.",
    one: "co {count} miesiąc",
    few: "co {count} miesiące",
    many: "co {count} miesięcy",
    other: "co {count} miesiąca",
  },
  "chat.tool.offers.every_count.week": {
    zero: "co {count} tyg.",
    one: "co {count} tydzień",
    few: "co {count} tygodnie",
    many: "co {count} tygodni",
    other: "co {count} tygodnia",
  },
  "chat.tool.offers.every_count.year": {
    zero: "co {count} l.",
    one: "co {count} rok",
    few: "co {count} lata",
    many: "co {count} lat",
    other: "co {count} roku",
  },
  "chat.tool.offers.showcase_title": "Wszystkie opcje",
  "chat.tool.offers.view_all": "Pokaż wszystkie",
};
