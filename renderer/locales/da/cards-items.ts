import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "da"> = {
  "chat.price.unconfirmed": "Pris ikke bekræftet",
  "chat.tool.items.buy": "Køb dette",
  "chat.tool.items.buy_request": "Vil du købe ”{title}” til mig? {url}",
  "chat.tool.items.checked": "Tjekket {date}",
  "chat.tool.items.compare": "Sammenlign",
  "chat.tool.items.compare_request": "Hvordan klarer ”{title}” sig i forhold til andre? {url}",
  "chat.tool.items.open_product": "Åbn produktets side",
  "chat.tool.offers.choice": "Jeg tager ”{offer}” fra {title}.",
  "chat.tool.offers.choose": "Vælg dette",
  "chat.tool.offers.choose_named": "Vælg {offer}",
  "chat.tool.offers.count": {
    zero: "Ingen muligheder",
    one: "{count} mulighed",
    other: "{count} muligheder",
  },
  "chat.tool.offers.every_count.day": {
    zero: "med {count} dages mellemrum",
    one: "med {count} dags mellemrum",
    other: "med {count} dages mellemrum",
  },
  "chat.tool.offers.every_count.month": {
    zero: "med {count} måneders mellemrum",
    one: "med {count} måneds mellemrum",
    other: "med {count} måneders mellemrum",
  },
  "chat.tool.offers.every_count.week": {
    zero: "med {count} ugers mellemrum",
    one: "med {count} uges mellemrum",
    other: "med {count} ugers mellemrum",
  },
  "chat.tool.offers.every_count.year": {
    zero: "med {count} års mellemrum",
    one: "med {count} års mellemrum",
    other: "med {count} års mellemrum",
  },
  "chat.tool.offers.showcase_title": "Alle muligheder",
  "chat.tool.offers.view_all": "Vis alle",
};
