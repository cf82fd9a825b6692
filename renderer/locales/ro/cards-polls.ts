/*
 * Holds the Romanian text for poll cards: voting actions, privacy labels, failure messages and the
 * vote count. The count is a table of plural forms, while the other entries are plain strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Romanian inserts "de" between number and noun from 20 upward, so few and other must stay
 * separate: 5 gives "5 voturi", 20 gives "20 de voturi", and 101 falls back to few as "101
 * voturi".
 */
export const cardsPolls: TranslationOf<typeof english, "ro"> = {
  "chat.poll.actions": "Acțiuni pentru sondaj",
  "chat.poll.close": "Închide sondajul",
  "chat.poll.close_confirm": "Închide-l pentru toți",
  "chat.poll.created_by": "de {name}",
  "chat.poll.failure.closed": "Acest sondaj tocmai a fost închis.",
  "chat.poll.failure.generic": "Nu a funcționat. Încearcă din nou.",
  "chat.poll.option_votes": {
    zero: "{count} voturi",
    one: "{count} vot",
    few: "{count} voturi",
    other: "{count} de voturi",
  },
  "chat.poll.privacy.anonymous": "Anonim",
  "chat.poll.privacy.public": "Voturile sunt vizibile",
  "chat.poll.retract_vote": "Retrage votul",
  "chat.poll.someone": "Cineva",
  "chat.poll.view_votes": "Vezi voturile",
  "chat.poll.vote": "Votează",
  "sharing.copy_public_link": "Copiază linkul public",
};
