/*
 * Supplies the French text for a phone call card, from dialing through the live call to its end,
 * failure or cancellation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * A trailing ellipsis marks passing stages such as dialing, ringing and wrapping up, while settled
 * states have none. The attempt slot takes a plain number: 2 gives "Tentative 2". "Annulé" is
 * masculine to agree with "appel".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "fr"> = {
  "chat.phone_call.attempt": "Tentative {number}",
  "chat.phone_call.cancel_failed": "Impossible d’annuler l’appel. Réessaie.",
  "chat.phone_call.cancelled": "Annulé",
  "chat.phone_call.dialing": "Composition du numéro…",
  "chat.phone_call.failed": "L’appel n’a pas abouti",
  "chat.phone_call.live": "Au téléphone",
  "chat.phone_call.reply_placeholder": "Ta réponse",
  "chat.phone_call.ringing": "Ça sonne…",
  "chat.phone_call.transcript_empty": "Personne n’a encore rien dit.",
  "chat.phone_call.waiting": "Attend ta réponse",
  "chat.phone_call.wrapping_up": "Fin de l’appel…",
};
