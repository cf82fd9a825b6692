/*
 * Provides the German texts for product and offer cards: prices, comparison, purchase requests and
 * how often a recurring offer repeats.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * buy_request, compare_request and choice are written in the user's voice and carry the title or
 * offer in German quotation marks. Intervals come in two sets: every has fixed phrases without a
 * number, such as "jeden Monat", and every_count takes a number, so 3 months gives "alle 3 Monate"
 * and 2 weeks gives "im Abstand von 2 Wochen". In count the zero form has no placeholder and reads
 * "Keine Optionen", while 1 gives "1 Option".
 */
export const cardsItems: TranslationOf<typeof english, "de"> = {
  "chat.price.unconfirmed": "Preis nicht bestätigt",
  "chat.tool.items.buy": "Artikel kaufen",
  "chat.tool.items.buy_request": "Kauf bitte „{title}“ für mich: {url}",
  "chat.tool.items.checked": "Geprüft: {date}",
  "chat.tool.items.compare": "Vergleichen",
  "chat.tool.items.compare_request": "Wie schneidet „{title}“ im Vergleich mit anderen ab? {url}",
  "chat.tool.items.open_product": "Produktseite öffnen",
  "chat.tool.offers.choice": "Ich nehme „{offer}“ von {title}.",
  "chat.tool.offers.choose": "Diese Option wählen",
  "chat.tool.offers.choose_named": "{offer} wählen",
  "chat.tool.offers.count": { zero: "Keine Optionen", one: "{count} Option", other: "{count} Optionen" },
  "chat.tool.offers.every.day": "jeden Tag",
  "chat.tool.offers.every.month": "jeden Monat",
  "chat.tool.offers.every.week": "jede Woche",
  "chat.tool.offers.every.year": "jedes Jahr",
  "chat.tool.offers.every_count.day": {
    zero: "alle {count} Tage",
    one: "jeden {count} Tag",
    other: "alle {count} Tage",
  },
  "chat.tool.offers.every_count.month": {
    zero: "alle {count} Monate",
    one: "alle {count} Monat",
    other: "alle {count} Monate",
  },
  "chat.tool.offers.every_count.week": {
    zero: "alle {count} Wochen",
    one: "im Abstand von {count} Woche",
    other: "im Abstand von {count} Wochen",
  },
  "chat.tool.offers.every_count.year": {
    zero: "alle {count} Jahre",
    one: "jedes {count} Jahr",
    other: "alle {count} Jahre",
  },
  "chat.tool.offers.showcase_title": "Alle Optionen",
  "chat.tool.offers.view_all": "Alle ansehen",
};
