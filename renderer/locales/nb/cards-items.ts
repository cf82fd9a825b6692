/*
 * Phrases product cards and offer choices in Bokmål, including prices, comparisons and how often
 * something recurs. Fixed intervals have ready phrases, while counted ones choose between plural
 * forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * "Hvert år" differs from "hver dag" because "år" is neuter. In the counted forms the unit takes a
 * genitive s: 1 gives "med 1 dags mellomrom" and 3 gives "med 3 dagers mellomrom", while "års"
 * serves both. In the request texts {url} stands after the closing punctuation and a space, so no
 * punctuation sticks to the link.
 */
export const cardsItems: TranslationOf<typeof english, "nb"> = {
  "chat.price.unconfirmed": "Prisen er ikke bekreftet",
  "chat.tool.items.buy": "Kjøp dette",
  "chat.tool.items.buy_request": "Kan du kjøpe «{title}» for meg? {url}",
  "chat.tool.items.checked": "Sjekket {date}",
  "chat.tool.items.compare": "Sammenlign",
  "chat.tool.items.compare_request": "Hvordan er «{title}» sammenlignet med andre? {url}",
  "chat.tool.items.open_product": "Åpne produktsiden",
  "chat.tool.offers.choice": "Jeg tar «{offer}» fra {title}.",
  "chat.tool.offers.choose": "Velg dette",
  "chat.tool.offers.choose_named": "Velg {offer}",
  "chat.tool.offers.count": {
    zero: "Ingen alternativer",
    one: "{count} alternativ",
    other: "{count} alternativer",
  },
  "chat.tool.offers.every.day": "hver dag",
  "chat.tool.offers.every.month": "hver måned",
  "chat.tool.offers.every.week": "hver uke",
  "chat.tool.offers.every.year": "hvert år",
  "chat.tool.offers.every_count.day": {
    zero: "hver {count}. dag",
    one: "med {count} dags mellomrom",
    other: "med {count} dagers mellomrom",
  },
  "chat.tool.offers.every_count.month": {
    zero: "hver {count}. måned",
    one: "med {count} måneds mellomrom",
    other: "med {count} måneders mellomrom",
  },
  "chat.tool.offers.every_count.week": {
    zero: "hver {count}. uke",
    one: "med {count} ukes mellomrom",
    other: "med {count} ukers mellomrom",
  },
  "chat.tool.offers.every_count.year": {
    zero: "hvert {count}. år",
    one: "med {count} års mellomrom",
    other: "med {count} års mellomrom",
  },
  "chat.tool.offers.showcase_title": "Alle alternativer",
  "chat.tool.offers.view_all": "Vis alle",
};
