/*
 * Provides the French text for product and offer cards: prices, buying and comparing, choosing an
 * option, and how often a charge or delivery repeats. Fixed intervals and counted intervals have
 * separate entries, the latter with plural forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Each unit has its own entry because the gender differs: "tous les jours" but "toutes les
 * semaines". For weeks, count 3 gives "toutes les 3 semaines" and count 1 gives "par période de 1
 * semaine". The four month forms are identical because "mois" doesn't change in the plural. With
 * no offers, the zero form says "Aucune option" and leaves the number out. The buy and compare
 * requests end with the url slot, so no punctuation can be mistaken for part of the address.
 */
export const cardsItems: TranslationOf<typeof english, "fr"> = {
  "chat.price.unconfirmed": "Prix non confirmé",
  "chat.tool.items.buy": "Acheter",
  "chat.tool.items.buy_request": "Achète « {title} » pour moi, s’il te plaît : {url}",
  "chat.tool.items.checked": "Vérifié : {date}",
  "chat.tool.items.compare": "Comparer",
  "chat.tool.items.compare_request": "Que vaut « {title} » par rapport à d’autres ? {url}",
  "chat.tool.items.open_product": "Ouvrir la page du produit",
  "chat.tool.offers.choice": "Je prends « {offer} » pour {title}.",
  "chat.tool.offers.choose": "Choisir",
  "chat.tool.offers.choose_named": "Choisir {offer}",
  "chat.tool.offers.count": {
    zero: "Aucune option",
    one: "{count} option",
    many: "{count} options",
    other: "{count} options",
  },
  "chat.tool.offers.every.day": "tous les jours",
  "chat.tool.offers.every.month": "tous les mois",
  "chat.tool.offers.every.week": "toutes les semaines",
  "chat.tool.offers.every.year": "tous les ans",
  "chat.tool.offers.every_count.day": {
    zero: "tous les {count} jours",
    one: "tous les {count} jour",
    many: "tous les {count} jours",
    other: "tous les {count} jours",
  },
  "chat.tool.offers.every_count.month": {
    zero: "tous les {count} mois",
    one: "tous les {count} mois",
    many: "tous les {count} mois",
    other: "tous les {count} mois",
  },
  "chat.tool.offers.every_count.week": {
    zero: "toutes les {count} semaines",
    one: "par période de {count} semaine",
    many: "toutes les {count} semaines",
    other: "toutes les {count} semaines",
  },
  "chat.tool.offers.every_count.year": {
    zero: "tous les {count} ans",
    one: "par période de {count} an",
    many: "tous les {count} ans",
    other: "tous les {count} ans",
  },
  "chat.tool.offers.showcase_title": "Toutes les options",
  "chat.tool.offers.view_all": "Tout voir",
};
