/*
 * Supplies the Greek wording for polls in a chat: voting, withdrawing a vote, closing the poll and
 * showing who can see the votes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * option_votes keeps the number in its zero form, so 0 gives "0 ψήφοι", 1 gives "1 ψήφος" and 4
 * gives "4 ψήφοι". "Ανώνυμη" is feminine to agree with "ψηφοφορία". close_confirm spells out that
 * closing affects everyone.
 */
export const cardsPolls: TranslationOf<typeof english, "el"> = {
  "chat.poll.actions": "Ενέργειες ψηφοφορίας",
  "chat.poll.close": "Κλείσιμο ψηφοφορίας",
  "chat.poll.close_confirm": "Κλείσιμο για όλους",
  "chat.poll.created_by": "από: {name}",
  "chat.poll.failure.closed": "Αυτή η ψηφοφορία μόλις έκλεισε.",
  "chat.poll.failure.generic": "Αυτό δεν πέτυχε. Δοκίμασε ξανά.",
  "chat.poll.option_votes": { zero: "{count} ψήφοι", one: "{count} ψήφος", other: "{count} ψήφοι" },
  "chat.poll.privacy.anonymous": "Ανώνυμη",
  "chat.poll.privacy.public": "Οι ψήφοι είναι ορατές",
  "chat.poll.retract_vote": "Ανάκληση ψήφου",
  "chat.poll.someone": "Κάποιος",
  "chat.poll.view_votes": "Προβολή ψήφων",
  "chat.poll.vote": "Ψήφισε",
  "sharing.copy_public_link": "Αντιγραφή δημόσιου συνδέσμου",
};
