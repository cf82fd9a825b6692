import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

export const cardsPolls: TranslationOf<typeof english, "fr"> = {
  "chat.poll.actions": "Actions du sondage",
  "chat.poll.close": "Clore le sondage",
  "chat.poll.close_confirm": "Le clore pour tout le monde",
  "chat.poll.created_by": "par {name}",
  "chat.poll.failure.closed": "Ce sondage vient d’être clos.",
  "chat.poll.failure.generic": "Cela n’a pas fonctionné. Réessaie.",
  "chat.poll.option_votes": {
    zero: "{count} votes",
    one: "{count} vote",
    many: "{count} votes",
    other: "{count} votes",
  },
  "chat.poll.privacy.anonymous": "Anonyme",
  "chat.poll.privacy.public": "Les votes sont visibles",
  "chat.poll.retract_vote": "Retirer mon vote",
  "chat.poll.someone": "Quelqu’un",
  "chat.poll.view_votes": "Voir les votes",
  "chat.poll.vote": "Voter",
  "sharing.copy_public_link": "Copier un lien public",
};
