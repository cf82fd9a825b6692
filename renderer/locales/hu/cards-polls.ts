/*
 * Supplies the Hungarian wording for poll cards: voting, retracting, closing, the privacy note and
 * the failure messages, plus one label for copying a public link.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Hungarian keeps a noun singular after a number, so the vote count reads the same in its three
 * plural forms: 3 gives "3 szavazat" and 0 gives "0 szavazat".
 */
export const cardsPolls: TranslationOf<typeof english, "hu"> = {
  "chat.poll.actions": "A szavazás műveletei",
  "chat.poll.close": "Szavazás lezárása",
  "chat.poll.close_confirm": "Lezárás mindenki számára",
  "chat.poll.created_by": "indította: {name}",
  "chat.poll.failure.closed": "Ezt a szavazást épp most zárták le.",
  "chat.poll.failure.generic": "Ez nem sikerült. Próbáld újra.",
  "chat.poll.option_votes": { zero: "{count} szavazat", one: "{count} szavazat", other: "{count} szavazat" },
  "chat.poll.privacy.anonymous": "Névtelen",
  "chat.poll.privacy.public": "A szavazatok láthatók",
  "chat.poll.retract_vote": "Szavazat visszavonása",
  "chat.poll.someone": "Valaki",
  "chat.poll.view_votes": "Szavazatok megtekintése",
  "chat.poll.vote": "Szavazás",
  "sharing.copy_public_link": "Nyilvános link másolása",
};
