/*
 * Provides the German text for polls: voting, taking a vote back, looking at votes and ending the
 * poll. A poll that has just ended gets its own failure text, since the general one suggests
 * another try.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * German plural rules put 0 under other, so the zero form of the vote count repeats that wording:
 * 0 gives "0 Stimmen", 1 gives "1 Stimme".
 */
export const cardsPolls: TranslationOf<typeof english, "de"> = {
  "chat.poll.actions": "Aktionen für die Umfrage",
  "chat.poll.close": "Umfrage beenden",
  "chat.poll.close_confirm": "Für alle beenden",
  "chat.poll.created_by": "von {name}",
  "chat.poll.failure.closed": "Diese Umfrage wurde gerade beendet.",
  "chat.poll.failure.generic": "Das hat nicht geklappt. Versuch es noch einmal.",
  "chat.poll.option_votes": { zero: "{count} Stimmen", one: "{count} Stimme", other: "{count} Stimmen" },
  "chat.poll.privacy.anonymous": "Anonym",
  "chat.poll.privacy.public": "Stimmen sind sichtbar",
  "chat.poll.retract_vote": "Stimme zurückziehen",
  "chat.poll.someone": "Jemand",
  "chat.poll.view_votes": "Stimmen ansehen",
  "chat.poll.vote": "Abstimmen",
  "sharing.copy_public_link": "Öffentlichen Link kopieren",
};
