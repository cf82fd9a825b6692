/*
 * Holds the German texts for two requests shown in a chat: sharing accounts with Vesk, and letting
 * it use a verification code that has arrived. Both cover the time after the question too, with
 * texts for a refusal, an expired request or an answer that did not get through.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * unknown_sender is a full phrase because "Von" demands the dative: inserting "unbekannter
 * Absender" into the sender slot would be wrong German. wallet_title belongs by its key to the
 * connection texts in access.ts, but is defined here and meets them in the merged table.
 */
export const cardsAccess: TranslationOf<typeof english, "de"> = {
  "chat.tool.access.accounts_description": "Vesk darf sie in diesem Chat verwenden.",
  "chat.tool.access.choose_accounts": "Konten wählen",
  "chat.tool.access.share": "Teilen",
  "chat.tool.access.shared": "{source} geteilt",
  "chat.tool.access.status.declined": "Du hast das abgelehnt.",
  "chat.tool.access.status.expired": "Diese Anfrage ist abgelaufen.",
  "chat.tool.access.status.waiting": "Vesk hat deine Antwort noch nicht erhalten.",
  "messages.code_review.caution":
    "Wer den Code hat, kann sich möglicherweise in deinem Namen anmelden. Teile ihn nur, wenn du Vesk darum gebeten hast.",
  "messages.code_review.failed": "Deine Antwort ist nicht durchgekommen. Versuch es noch einmal.",
  "messages.code_review.label": "Genehmigung für den Bestätigungscode",
  "messages.code_review.question": "Darf Vesk diesen Code für {host} verwenden?",
  "messages.code_review.received": "Empfangen: {time}",
  "messages.code_review.sender": "Von {sender}",
  "messages.code_review.unknown_sender": "Von unbekanntem Absender",
  "messages.code_review.use": "Code verwenden",
  "thread_settings.access.connections.wallet_title": "Tresor",
};
