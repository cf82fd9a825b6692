/*
 * Italian wording for polls in a chat: voting, withdrawing a vote, seeing results and closing the
 * poll.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * close_confirm spells out that closing affects everybody, which the plain close label leaves
 * unsaid. The zero form of option_votes keeps the number, so 0 gives «0 voti», 1 gives «1 voto»
 * and 5 gives «5 voti».
 */
export const cardsPolls: TranslationOf<typeof english, "it"> = {
  "chat.poll.actions": "Azioni del sondaggio",
  "chat.poll.close": "Chiudi sondaggio",
  "chat.poll.close_confirm": "Chiudi per tutti",
  "chat.poll.created_by": "creato da {name}",
  "chat.poll.failure.closed": "Questo sondaggio è appena stato chiuso.",
  "chat.poll.failure.generic": "Non ha funzionato. Riprova.",
  "chat.poll.option_votes": {
    zero: "{count} voti",
    one: "{count} voto",
    many: "{count} voti",
    other: "{count} voti",
  },
  "chat.poll.privacy.anonymous": "Anonimo",
  "chat.poll.privacy.public": "I voti sono visibili",
  "chat.poll.retract_vote": "Ritira il voto",
  "chat.poll.someone": "Qualcuno",
  "chat.poll.view_votes": "Vedi i voti",
  "chat.poll.vote": "Vota",
  "sharing.copy_public_link": "Copia link pubblico",
};
