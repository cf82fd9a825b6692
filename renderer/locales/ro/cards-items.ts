/*
 * Provides the Romanian text for product and offer cards, including prices, comparison requests
 * and how often a charge or delivery interval repeats.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The every_count messages drop the number at one: a count of 1 with day gives "în fiecare zi",
 * the same text as every.day, while 3 gives "la fiecare 3 zile" and 30 gives "la fiecare 30 de
 * zile". The wording changes from "în" to "la", so the number cannot simply be inserted into the
 * singular. offers.count treats zero differently, replacing the figure with "Nicio opțiune". The
 * buy and compare requests carry {url} beside {title}, which identifies the product even when
 * titles coincide.
 */
export const cardsItems: TranslationOf<typeof english, "ro"> = {
  "chat.price.unconfirmed": "Preț neconfirmat",
  "chat.tool.items.buy": "Cumpără",
  "chat.tool.items.buy_request": "Te rog să cumperi „{title}” pentru mine: {url}",
  "chat.tool.items.checked": "Verificat: {date}",
  "chat.tool.items.compare": "Compară",
  "chat.tool.items.compare_request": "Cum este „{title}” în comparație cu altele? {url}",
  "chat.tool.items.open_product": "Deschide pagina produsului",
  "chat.tool.offers.choice": "Aleg „{offer}” de la {title}.",
  "chat.tool.offers.choose": "Alege",
  "chat.tool.offers.choose_named": "Alege {offer}",
  "chat.tool.offers.count": {
    zero: "Nicio opțiune",
    one: "{count} opțiune",
    few: "{count} opțiuni",
    other: "{count} de opțiuni",
  },
  "chat.tool.offers.every.day": "în fiecare zi",
  "chat.tool.offers.every.month": "în fiecare lună",
  "chat.tool.offers.every.week": "în fiecare săptămână",
  "chat.tool.offers.every.year": "în fiecare an",
  "chat.tool.offers.every_count.day": {
    zero: "la fiecare {count} zile",
    one: "în fiecare zi",
    few: "la fiecare {count} zile",
    other: "la fiecare {count} de zile",
  },
  "chat.tool.offers.every_count.month": {
    zero: "la fiecare {count} luni",
    one: "în fiecare lună",
    few: "la fiecare {count} luni",
    other: "la fiecare {count} de luni",
  },
  "chat.tool.offers.every_count.week": {
    zero: "la fiecare {count} săptămâni",
    one: "în fiecare săptămână",
    few: "la fiecare {count} săptămâni",
    other: "la fiecare {count} de săptămâni",
  },
  "chat.tool.offers.every_count.year": {
    zero: "la fiecare {count} ani",
    one: "în fiecare an",
    few: "la fiecare {count} ani",
    other: "la fiecare {count} de ani",
  },
  "chat.tool.offers.showcase_title": "Toate opțiunile",
  "chat.tool.offers.view_all": "Vezi toate",
};
