/*
 * Supplies the Danish texts for cards that ask permission: sharing accounts or a source with the
 * chat, and letting Vesk use a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The sender has a separate unknown form, since "Fra {sender}" would make no sense with nothing to
 * insert. {host} names the place the code is for, which the person needs in order to judge the
 * question, so keep it in the sentence.
 */
export const cardsAccess: TranslationOf<typeof english, "da"> = {
  "chat.tool.access.accounts_description": "Vesk må bruge dem i denne chat.",
  "chat.tool.access.choose_accounts": "Vælg konti",
  "chat.tool.access.share": "Del",
  "chat.tool.access.shared": "{source} er delt",
  "chat.tool.access.status.declined": "Du afviste dette.",
  "chat.tool.access.status.expired": "Denne anmodning er udløbet.",
  "chat.tool.access.status.waiting": "Vesk har ikke modtaget dit svar endnu.",
  "messages.code_review.caution":
    "Den, der har koden, kan måske logge ind som dig. Del den kun, hvis du har bedt Vesk om dette.",
  "messages.code_review.failed": "Dit svar nåede ikke frem. Prøv igen.",
  "messages.code_review.label": "Godkendelse af bekræftelseskode",
  "messages.code_review.question": "Må Vesk bruge denne kode til {host}?",
  "messages.code_review.received": "Modtaget {time}",
  "messages.code_review.sender": "Fra {sender}",
  "messages.code_review.unknown_sender": "Fra en ukendt afsender",
  "messages.code_review.use": "Brug kode",
  "thread_settings.access.connections.wallet_title": "Boks",
};
