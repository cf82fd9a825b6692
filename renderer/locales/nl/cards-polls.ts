/*
 * Gives the Dutch text for polls: voting, withdrawing a vote, viewing votes and closing the poll.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "Stemmen" serves both as the verb on the vote button and as the plural noun in the counts. Dutch
 * uses the plural after zero, so 0 reads "0 stemmen" and 1 reads "1 stem". close_confirm adds that
 * closing affects everyone.
 */
export const cardsPolls: TranslationOf<typeof english, "nl"> = {
  "chat.poll.actions": "Acties voor peiling",
  "chat.poll.close": "Peiling sluiten",
  "chat.poll.close_confirm": "Voor iedereen sluiten",
  "chat.poll.created_by": "door {name}",
  "chat.poll.failure.closed": "Deze peiling is net gesloten.",
  "chat.poll.failure.generic": "Dat is niet gelukt. Probeer het opnieuw.",
  "chat.poll.option_votes": { zero: "{count} stemmen", one: "{count} stem", other: "{count} stemmen" },
  "chat.poll.privacy.anonymous": "Anoniem",
  "chat.poll.privacy.public": "Stemmen zijn zichtbaar",
  "chat.poll.retract_vote": "Stem intrekken",
  "chat.poll.someone": "Iemand",
  "chat.poll.view_votes": "Stemmen bekijken",
  "chat.poll.vote": "Stemmen",
  "sharing.copy_public_link": "Openbare link kopiëren",
};
