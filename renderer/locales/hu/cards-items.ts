/*
 * Provides the Hungarian text for product cards and for offers with recurring prices.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The every texts are for an interval of one and carry no number, while every_count takes {count}:
 * 3 with month gives "3 havonta", meaning every three months. For offers.count, zero is a sentence
 * without a number, and 1 and 4 give "1 lehetőség" and "4 lehetőség". The buy and compare requests
 * include {url} as well as {title}, so the message still identifies the product when titles are
 * alike.
 */
export const cardsItems: TranslationOf<typeof english, "hu"> = {
  "chat.price.unconfirmed": "Az ár nincs megerősítve",
  "chat.tool.items.buy": "Vedd meg ezt",
  "chat.tool.items.buy_request": "Kérlek, vedd meg nekem a(z) „{title}” terméket: {url}",
  "chat.tool.items.checked": "Ellenőrizve: {date}",
  "chat.tool.items.compare": "Összehasonlítás",
  "chat.tool.items.compare_request": "Milyen a(z) „{title}” másokhoz képest? {url}",
  "chat.tool.items.open_product": "A termék oldalának megnyitása",
  "chat.tool.offers.choice": "Ezt kérem: „{offer}” ({title}).",
  "chat.tool.offers.choose": "Ezt választom",
  "chat.tool.offers.choose_named": "{offer} kiválasztása",
  "chat.tool.offers.count": { zero: "Nincs lehetőség", one: "{count} lehetőség", other: "{count} lehetőség" },
  "chat.tool.offers.every.day": "naponta",
  "chat.tool.offers.every.month": "havonta",
  "chat.tool.offers.every.week": "hetente",
  "chat.tool.offers.every.year": "évente",
  "chat.tool.offers.every_count.day": {
    zero: "{count} naponként",
    one: "{count} naponta",
    other: "{count} naponta",
  },
  "chat.tool.offers.every_count.month": {
    zero: "{count} havonta",
    one: "{count} havonta",
    other: "{count} havonta",
  },
  "chat.tool.offers.every_count.week": {
    zero: "{count} hetenként",
    one: "{count} hetente",
    other: "{count} hetente",
  },
  "chat.tool.offers.every_count.year": {
    zero: "{count} évenként",
    one: "{count} évente",
    other: "{count} évente",
  },
  "chat.tool.offers.showcase_title": "Az összes lehetőség",
  "chat.tool.offers.view_all": "Összes megtekintése",
};
