/*
 * Supplies the Czech text for voting in a poll, closing it and sharing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * created_by uses “autor:” plus the name, which avoids a past-tense verb that would have to match
 * the person's gender. Vote counts inflect the noun: 1 hlas, 3 hlasy, 1,5 hlasu, 5 hlasů.
 */
export const cardsPolls: TranslationOf<typeof english, "cs"> = {
  "chat.poll.actions": "Akce ankety",
  "chat.poll.close": "Ukončit anketu",
  "chat.poll.close_confirm": "Ukončit ji pro všechny",
  "chat.poll.created_by": "autor: {name}",
  "chat.poll.failure.closed": "Tato anketa právě skončila.",
  "chat.poll.failure.generic": "Nepovedlo se to. Zkuste to znovu.",
  "chat.poll.option_votes": {
    zero: "{count} hlasů",
    one: "{count} hlas",
    few: "{count} hlasy",
    many: "{count} hlasu",
    other: "{count} hlasů",
  },
  "chat.poll.privacy.anonymous": "Anonymní",
  "chat.poll.privacy.public": "Hlasy jsou vidět",
  "chat.poll.retract_vote": "Vzít hlas zpět",
  "chat.poll.someone": "Někdo",
  "chat.poll.view_votes": "Zobrazit hlasy",
  "chat.poll.vote": "Hlasovat",
  "sharing.copy_public_link": "Kopírovat veřejný odkaz",
};
