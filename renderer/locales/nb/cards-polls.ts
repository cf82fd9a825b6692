/*
 * Words polls in Bokmål: voting, withdrawing a vote, privacy and closing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "Stem" is the verb on the action, "stemme" the noun that is counted: 0 gives "0 stemmer", 1
 * gives "1 stemme". The close confirmation adds "for alle" to show that it ends for everyone.
 */
export const cardsPolls: TranslationOf<typeof english, "nb"> = {
  "chat.poll.actions": "Avstemningshandlinger",
  "chat.poll.close": "Avslutt avstemningen",
  "chat.poll.close_confirm": "Avslutt for alle",
  "chat.poll.created_by": "av {name}",
  "chat.poll.failure.closed": "Denne avstemningen er nettopp avsluttet.",
  "chat.poll.failure.generic": "Det gikk ikke. Prøv igjen.",
  "chat.poll.option_votes": { zero: "{count} stemmer", one: "{count} stemme", other: "{count} stemmer" },
  "chat.poll.privacy.anonymous": "Anonym",
  "chat.poll.privacy.public": "Stemmene er synlige",
  "chat.poll.retract_vote": "Trekk tilbake stemmen",
  "chat.poll.someone": "Noen",
  "chat.poll.view_votes": "Vis stemmer",
  "chat.poll.vote": "Stem",
  "sharing.copy_public_link": "Kopier offentlig lenke",
};
