/*
 * Supplies the Italian wording for cards in a chat that ask to share accounts or to approve the
 * use of a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * Texts such as "Ricevuto: {time}" put a label before the value, which avoids agreement with it.
 * The unknown_sender entry is a whole phrase because "Da {sender}" has nothing to fill in when the
 * sender is not known. The caution explains the risk of sharing a code, so keep its condition
 * intact.
 */
export const cardsAccess: TranslationOf<typeof english, "it"> = {
  "chat.tool.access.accounts_description": "Vesk può usarli in questa chat.",
  "chat.tool.access.choose_accounts": "Scegli account",
  "chat.tool.access.share": "Condividi",
  "chat.tool.access.shared": "Condivisione attiva: {source}",
  "chat.tool.access.status.declined": "Hai rifiutato.",
  "chat.tool.access.status.expired": "Questa richiesta è scaduta.",
  "chat.tool.access.status.waiting": "Vesk non ha ancora ricevuto la tua risposta.",
  "messages.code_review.caution":
    "Chi ha il codice potrebbe accedere al posto tuo. Condividilo solo se hai chiesto tu a Vesk di farlo.",
  "messages.code_review.failed": "La tua risposta non è arrivata. Riprova.",
  "messages.code_review.label": "Approvazione del codice di verifica",
  "messages.code_review.question": "Vesk può usare questo codice per {host}?",
  "messages.code_review.received": "Ricevuto: {time}",
  "messages.code_review.sender": "Da {sender}",
  "messages.code_review.unknown_sender": "Da un mittente sconosciuto",
  "messages.code_review.use": "Usa codice",
  "thread_settings.access.connections.wallet_title": "Cassaforte",
};
