/*
 * Supplies the Greek wording for product and offer cards, including buy and compare requests, the
 * user's choice of an offer, and how often a price recurs. Counted phrases carry zero, one and
 * other forms, while the rest are plain strings with named slots.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * In every_count the one form leaves out the number, because Greek says "κάθε μήνα" and not "κάθε
 * 1 μήνα": a count of 1 gives that, and 3 gives "κάθε 3 μήνες". The offers.count zero form also
 * drops the number and reads "Καμία επιλογή". The request strings need both {title} and {url}.
 */
export const cardsItems: TranslationOf<typeof english, "el"> = {
  "chat.price.unconfirmed": "Μη επιβεβαιωμένη τιμή",
  "chat.tool.items.buy": "Αγορά",
  "chat.tool.items.buy_request": "Αγόρασέ μου, σε παρακαλώ, το «{title}»: {url}",
  "chat.tool.items.checked": "Ελέγχθηκε: {date}",
  "chat.tool.items.compare": "Σύγκριση",
  "chat.tool.items.compare_request": "Πώς συγκρίνεται το «{title}» με άλλα; {url}",
  "chat.tool.items.open_product": "Άνοιγμα της σελίδας του προϊόντος",
  "chat.tool.offers.choice": "Διαλέγω το «{offer}» για το «{title}».",
  "chat.tool.offers.choose": "Επιλογή",
  "chat.tool.offers.choose_named": "Επιλογή: {offer}",
  "chat.tool.offers.count": { zero: "Καμία επιλογή", one: "{count} επιλογή", other: "{count} επιλογές" },
  "chat.tool.offers.every.day": "κάθε μέρα",
  "chat.tool.offers.every.month": "κάθε μήνα",
  "chat.tool.offers.every.week": "κάθε εβδομάδα",
  "chat.tool.offers.every.year": "κάθε χρόνο",
  "chat.tool.offers.every_count.day": {
    zero: "κάθε {count} ημέρες",
    one: "κάθε ημέρα",
    other: "κάθε {count} ημέρες",
  },
  "chat.tool.offers.every_count.month": {
    zero: "κάθε {count} μήνες",
    one: "κάθε μήνα",
    other: "κάθε {count} μήνες",
  },
  "chat.tool.offers.every_count.week": {
    zero: "κάθε {count} εβδομάδες",
    one: "κάθε εβδομάδα",
    other: "κάθε {count} εβδομάδες",
  },
  "chat.tool.offers.every_count.year": {
    zero: "κάθε {count} χρόνια",
    one: "κάθε χρόνο",
    other: "κάθε {count} χρόνια",
  },
  "chat.tool.offers.showcase_title": "Όλες οι επιλογές",
  "chat.tool.offers.view_all": "Προβολή όλων",
};
