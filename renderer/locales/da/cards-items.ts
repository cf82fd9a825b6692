/*
 * Supplies the Danish texts for product and offer cards: buying, comparing, choosing an offer and
 * stating how often a price recurs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Recurring prices have two sets of texts: "every.month" gives "pr. måned" without a number, while
 * "every_count.month" takes one, so 3 gives "pr. 3 måneder". The forms for years are identical
 * because "år" does not change in the plural. In "offers.count" the zero form says "Ingen
 * muligheder" and leaves out the number. The buy and compare requests end with {url}, set apart by
 * a space so that punctuation does not become part of the address.
 */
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
  "chat.tool.offers.every.day": "pr. dag",
  "chat.tool.offers.every.month": "pr. måned",
  "chat.tool.offers.every.week": "pr. uge",
  "chat.tool.offers.every.year": "pr. år",
  "chat.tool.offers.every_count.day": {
    zero: "pr. {count} dage",
    one: "pr. {count} dag",
    other: "pr. {count} dage",
  },
  "chat.tool.offers.every_count.month": {
    zero: "pr. {count} måneder",
    one: "pr. {count} måned",
    other: "pr. {count} måneder",
  },
  "chat.tool.offers.every_count.week": {
    zero: "pr. {count} uger",
    one: "pr. {count} uge",
    other: "pr. {count} uger",
  },
  "chat.tool.offers.every_count.year": {
    zero: "pr. {count} år",
    one: "pr. {count} år",
    other: "pr. {count} år",
  },
  "chat.tool.offers.showcase_title": "Alle muligheder",
  "chat.tool.offers.view_all": "Vis alle",
};
