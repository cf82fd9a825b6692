/*
 * Italian text for product and offer cards: prices, comparing, buying, choosing an option and how
 * often a payment or delivery recurs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Each plural entry has four forms. Italian plural rules put 0 under other, so the zero form is
 * reached only if the lookup picks it out for a count of 0. The many form serves numbers such as
 * 1,000,000 and matches other here. In every_count, one drops the number: 1 with month gives «ogni
 * mese», while 3 gives «ogni 3 mesi». The request and choice strings are written in the user's
 * voice, and the two requests carry {url} to identify the product.
 */
export const cardsItems: TranslationOf<typeof english, "it"> = {
  "chat.price.unconfirmed": "Prezzo non confermato",
  "chat.tool.items.buy": "Compra",
  "chat.tool.items.buy_request": "Compra «{title}» per me, per favore: {url}",
  "chat.tool.items.checked": "Controllato: {date}",
  "chat.tool.items.compare": "Confronta",
  "chat.tool.items.compare_request": "Com’è «{title}» rispetto ad altri? {url}",
  "chat.tool.items.open_product": "Apri la pagina del prodotto",
  "chat.tool.offers.choice": "Prendo «{offer}» di {title}.",
  "chat.tool.offers.choose": "Scegli questa",
  "chat.tool.offers.choose_named": "Scegli {offer}",
  "chat.tool.offers.count": {
    zero: "Nessuna opzione",
    one: "{count} opzione",
    many: "{count} opzioni",
    other: "{count} opzioni",
  },
  "chat.tool.offers.every.day": "ogni giorno",
  "chat.tool.offers.every.month": "ogni mese",
  "chat.tool.offers.every.week": "ogni settimana",
  "chat.tool.offers.every.year": "ogni anno",
  "chat.tool.offers.every_count.day": {
    zero: "ogni {count} giorni",
    one: "ogni giorno",
    many: "ogni {count} giorni",
    other: "ogni {count} giorni",
  },
  "chat.tool.offers.every_count.month": {
    zero: "ogni {count} mesi",
    one: "ogni mese",
    many: "ogni {count} mesi",
    other: "ogni {count} mesi",
  },
  "chat.tool.offers.every_count.week": {
    zero: "ogni {count} settimane",
    one: "ogni settimana",
    many: "ogni {count} settimane",
    other: "ogni {count} settimane",
  },
  "chat.tool.offers.every_count.year": {
    zero: "ogni {count} anni",
    one: "ogni anno",
    many: "ogni {count} anni",
    other: "ogni {count} anni",
  },
  "chat.tool.offers.showcase_title": "Tutte le opzioni",
  "chat.tool.offers.view_all": "Vedi tutte",
};
