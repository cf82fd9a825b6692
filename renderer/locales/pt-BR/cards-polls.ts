/*
 * Contains poll text for voting, closing, privacy and failures, plus the label for copying a
 * public link.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Portuguese plural rules group 0 with 1, so `option_votes` has its own `zero` form to read "0
 * votos" and not "0 voto"; a count of 1 gives "1 voto".
 */
export const cardsPolls: TranslationOf<typeof english, "pt-BR"> = {
  "chat.poll.actions": "Ações da enquete",
  "chat.poll.close": "Encerrar enquete",
  "chat.poll.close_confirm": "Encerrar para todos",
  "chat.poll.created_by": "por {name}",
  "chat.poll.failure.closed": "Esta enquete acabou de ser encerrada.",
  "chat.poll.failure.generic": "Isso não funcionou. Tente novamente.",
  "chat.poll.option_votes": {
    zero: "{count} votos",
    one: "{count} voto",
    many: "{count} votos",
    other: "{count} votos",
  },
  "chat.poll.privacy.anonymous": "Anônima",
  "chat.poll.privacy.public": "Votos visíveis",
  "chat.poll.retract_vote": "Retirar voto",
  "chat.poll.someone": "Alguém",
  "chat.poll.view_votes": "Ver votos",
  "chat.poll.vote": "Votar",
  "sharing.copy_public_link": "Copiar link público",
};
