/*
 * European Portuguese text for polls: voting, taking a vote back, seeing votes and closing the
 * poll for the whole group.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "Anónima" agrees with "sondagem", not with a voter. In option_votes 1 gives "1 voto", while 0
 * and 2 give "0 votos" and "2 votos", since pt-PT uses the singular for one alone.
 */
export const cardsPolls: TranslationOf<typeof english, "pt-PT"> = {
  "chat.poll.actions": "Ações da sondagem",
  "chat.poll.close": "Encerrar sondagem",
  "chat.poll.close_confirm": "Encerrar para toda a gente",
  "chat.poll.created_by": "por {name}",
  "chat.poll.failure.closed": "Esta sondagem acabou de ser encerrada.",
  "chat.poll.failure.generic": "Isso não funcionou. Tenta novamente.",
  "chat.poll.option_votes": {
    zero: "{count} votos",
    one: "{count} voto",
    many: "{count} votos",
    other: "{count} votos",
  },
  "chat.poll.privacy.anonymous": "Anónima",
  "chat.poll.privacy.public": "Os votos são visíveis",
  "chat.poll.retract_vote": "Retirar voto",
  "chat.poll.someone": "Alguém",
  "chat.poll.view_votes": "Ver votos",
  "chat.poll.vote": "Votar",
  "sharing.copy_public_link": "Copiar link público",
};
