/*
 * Supplies the Latin American Spanish texts for a poll: voting, retracting, closing, and who can
 * see the votes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "Anónima" agrees with "encuesta". The vote count needs separate forms because the noun changes:
 * 1 gives "1 voto", 3 gives "3 votos". "de {name}" is a fragment that credits the creator, hence
 * its lowercase start.
 */
export const cardsPolls: TranslationOf<typeof english, "es-419"> = {
  "chat.poll.actions": "Acciones de la encuesta",
  "chat.poll.close": "Cerrar encuesta",
  "chat.poll.close_confirm": "Cerrarla para todos",
  "chat.poll.created_by": "de {name}",
  "chat.poll.failure.closed": "Esta encuesta se acaba de cerrar.",
  "chat.poll.failure.generic": "Eso no funcionó. Vuelve a intentarlo.",
  "chat.poll.option_votes": {
    zero: "{count} votos",
    one: "{count} voto",
    many: "{count} votos",
    other: "{count} votos",
  },
  "chat.poll.privacy.anonymous": "Anónima",
  "chat.poll.privacy.public": "Los votos son visibles",
  "chat.poll.retract_vote": "Retirar voto",
  "chat.poll.someone": "Alguien",
  "chat.poll.view_votes": "Ver votos",
  "chat.poll.vote": "Votar",
  "sharing.copy_public_link": "Copiar enlace público",
};
