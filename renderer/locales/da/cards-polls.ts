/*
 * Supplies the Danish texts for poll cards: voting, withdrawing a vote, viewing votes and closing
 * the poll.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "option_votes" keeps the number in its zero form, so an option without votes reads "0 stemmer".
 * "Stem" is the verb on the action and "stemme" the noun, so the two are not variants of one
 * label.
 */
export const cardsPolls: TranslationOf<typeof english, "da"> = {
  "chat.poll.actions": "Handlinger for afstemningen",
  "chat.poll.close": "Luk afstemning",
  "chat.poll.close_confirm": "Luk den for alle",
  "chat.poll.created_by": "af {name}",
  "chat.poll.failure.closed": "Denne afstemning er lige blevet lukket.",
  "chat.poll.failure.generic": "Det virkede ikke. Prøv igen.",
  "chat.poll.option_votes": { zero: "{count} stemmer", one: "{count} stemme", other: "{count} stemmer" },
  "chat.poll.privacy.anonymous": "Anonym",
  "chat.poll.privacy.public": "Stemmerne er synlige",
  "chat.poll.retract_vote": "Træk stemme tilbage",
  "chat.poll.someone": "Nogen",
  "chat.poll.view_votes": "Se stemmer",
  "chat.poll.vote": "Stem",
  "sharing.copy_public_link": "Kopier offentligt link",
};
