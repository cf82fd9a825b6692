/*
 * Provides the Dutch text for two kinds of consent: sharing accounts with Vesk in a chat, and
 * letting Vesk use a verification code for a given {host}. Both are phrased as a request that the
 * user answers, with wording for an answer that did not arrive.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution tells the user that whoever holds the code may be able to sign in as them, so its
 * condition "alleen als je Vesk hierom hebt gevraagd" must survive rewording. A missing sender has
 * its own full sentence rather than an empty {sender}.
 */
export const cardsAccess: TranslationOf<typeof english, "nl"> = {
  "chat.tool.access.accounts_description": "Vesk kan ze in deze chat gebruiken.",
  "chat.tool.access.choose_accounts": "Accounts kiezen",
  "chat.tool.access.share": "Delen",
  "chat.tool.access.shared": "{source} gedeeld",
  "chat.tool.access.status.declined": "Je hebt dit geweigerd.",
  "chat.tool.access.status.expired": "Dit verzoek is verlopen.",
  "chat.tool.access.status.waiting": "Vesk heeft je antwoord nog niet ontvangen.",
  "messages.code_review.caution":
    "Wie de code heeft, kan misschien onder jouw naam inloggen. Deel de code alleen als je Vesk hierom hebt gevraagd.",
  "messages.code_review.failed": "Je antwoord is niet aangekomen. Probeer het opnieuw.",
  "messages.code_review.label": "Toestemming voor verificatiecode",
  "messages.code_review.question": "Mag Vesk deze code gebruiken voor {host}?",
  "messages.code_review.received": "Ontvangen: {time}",
  "messages.code_review.sender": "Van {sender}",
  "messages.code_review.unknown_sender": "Van een onbekende afzender",
  "messages.code_review.use": "Code gebruiken",
  "thread_settings.access.connections.wallet_title": "Kluis",
};
