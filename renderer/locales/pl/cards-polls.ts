/*
 * Polish texts for polls: voting, withdrawing a vote, privacy and closing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Vote counts read "1 głos", "3 głosy", "5 głosów", and "głosu" after a fraction. `close_confirm`
 * adds that closing applies to everyone, which the shorter `close` label does not say. "Anonimowa"
 * is feminine to agree with "ankieta".
 */
export const cardsPolls: TranslationOf<typeof english, "pl"> = {
  "chat.poll.actions": "Czynności ankiety",
  "chat.poll.close": "Zakończ ankietę",
  "chat.poll.close_confirm": "Zakończ dla wszystkich",
  "chat.poll.created_by": "od: {name}",
  "chat.poll.failure.closed": "Ta ankieta właśnie się zakończyła.",
  "chat.poll.failure.generic": "To się nie udało. Spróbuj ponownie.",
  "chat.poll.option_votes": {
    zero: "Liczba głosów: {count}",
    one: "{count} głos",
    few: "{count} głosy",
    many: "{count} głosów",
    other: "{count} głosu",
  },
  "chat.poll.privacy.anonymous": "Anonimowa",
  "chat.poll.privacy.public": "Głosy są widoczne",
  "chat.poll.retract_vote": "Wycofaj głos",
  "chat.poll.someone": "Ktoś",
  "chat.poll.view_votes": "Zobacz głosy",
  "chat.poll.vote": "Zagłosuj",
  "sharing.copy_public_link": "Kopiuj publiczny link",
};
