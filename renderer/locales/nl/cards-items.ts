/*
 * Supplies the Dutch text for product cards and for choosing between offers, including how often a
 * recurring price is charged. Some entries are button labels, others are complete requests in the
 * user's voice that carry {title}, {offer} or {url}.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The every_count entries leave the number out for one: a count of 1 month reads "elke maand", a
 * count of 3 reads "elke 3 maanden". Year differs in two ways, because "jaar" takes "elk" in the
 * singular and keeps the same form after a number, as in "elke 2 jaar". For offers.count, zero is
 * worded as "Geen opties" instead of showing a 0.
 */
export const cardsItems: TranslationOf<typeof english, "nl"> = {
  "chat.price.unconfirmed": "Prijs niet bevestigd",
  "chat.tool.items.buy": "Dit kopen",
  "chat.tool.items.buy_request": "Koop ‘{title}’ voor mij: {url}",
  "chat.tool.items.checked": "Gecontroleerd: {date}",
  "chat.tool.items.compare": "Vergelijken",
  "chat.tool.items.compare_request": "Hoe doet ‘{title}’ het vergeleken met andere producten? {url}",
  "chat.tool.items.open_product": "Productpagina openen",
  "chat.tool.offers.choice": "Ik neem ‘{offer}’ van {title}.",
  "chat.tool.offers.choose": "Dit kiezen",
  "chat.tool.offers.choose_named": "{offer} kiezen",
  "chat.tool.offers.count": { zero: "Geen opties", one: "{count} optie", other: "{count} opties" },
  "chat.tool.offers.every.day": "elke dag",
  "chat.tool.offers.every.month": "elke maand",
  "chat.tool.offers.every.week": "elke week",
  "chat.tool.offers.every.year": "elk jaar",
  "chat.tool.offers.every_count.day": {
    zero: "elke {count} dagen",
    one: "elke dag",
    other: "elke {count} dagen",
  },
  "chat.tool.offers.every_count.month": {
    zero: "elke {count} maanden",
    one: "elke maand",
    other: "elke {count} maanden",
  },
  "chat.tool.offers.every_count.week": {
    zero: "elke {count} weken",
    one: "elke week",
    other: "elke {count} weken",
  },
  "chat.tool.offers.every_count.year": {
    zero: "elke {count} jaar",
    one: "elk jaar",
    other: "elke {count} jaar",
  },
  "chat.tool.offers.showcase_title": "Alle opties",
  "chat.tool.offers.view_all": "Alles bekijken",
};
