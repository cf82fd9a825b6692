/*
 * Holds the French text of cards that ask for permission, either to share accounts in a
 * conversation or to use a verification code, with the states such a request can reach.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * An unknown sender has its own complete line because putting "Expéditeur inconnu" into "Envoyé
 * par {sender}" would not read as French. The colon forms, such as "Reçu : {time}", avoid a
 * preposition that would have to suit each value. The last key starts with the thread settings
 * prefix although it is defined here.
 */
export const cardsAccess: TranslationOf<typeof english, "fr"> = {
  "chat.tool.access.accounts_description": "Vesk peut les utiliser dans cette discussion.",
  "chat.tool.access.choose_accounts": "Choisir des comptes",
  "chat.tool.access.share": "Partager",
  "chat.tool.access.shared": "Partage activé : {source}",
  "chat.tool.access.status.declined": "Tu as refusé.",
  "chat.tool.access.status.expired": "Cette demande a expiré.",
  "chat.tool.access.status.waiting": "Vesk n’a pas encore reçu ta réponse.",
  "messages.code_review.caution":
    "Quiconque a ce code pourrait se connecter à ta place. Ne le partage que si c’est toi qui as demandé cela à Vesk.",
  "messages.code_review.failed": "Ta réponse n’est pas passée. Réessaie.",
  "messages.code_review.label": "Autorisation du code de vérification",
  "messages.code_review.question": "Vesk peut-il utiliser ce code pour {host} ?",
  "messages.code_review.received": "Reçu : {time}",
  "messages.code_review.sender": "Envoyé par {sender}",
  "messages.code_review.unknown_sender": "Expéditeur inconnu",
  "messages.code_review.use": "Utiliser le code",
  "thread_settings.access.connections.wallet_title": "Coffre-fort",
};
