/*
 * Words two kinds of permission request in Romanian: sharing accounts with a conversation, and
 * letting Vesk use a verification code for a given host.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The wallet title "Seif" is defined here, while its description and boundary text are in the
 * access group; both end up in the same catalogue, so moving the key means removing it here.
 * "Partajat: {source}" uses a colon so that the participle need not agree with the source's gender
 * or number. unknown_sender is a full sentence of its own because {sender} has no value to show.
 */
export const cardsAccess: TranslationOf<typeof english, "ro"> = {
  "chat.tool.access.accounts_description": "Vesk le poate folosi în această conversație.",
  "chat.tool.access.choose_accounts": "Alege conturile",
  "chat.tool.access.share": "Partajează",
  "chat.tool.access.shared": "Partajat: {source}",
  "chat.tool.access.status.declined": "Ai refuzat.",
  "chat.tool.access.status.expired": "Această solicitare a expirat.",
  "chat.tool.access.status.waiting": "Vesk nu a primit încă răspunsul tău.",
  "messages.code_review.caution":
    "Cine are codul ar putea să intre în cont în numele tău. Partajează-l doar dacă i-ai cerut asta lui Vesk.",
  "messages.code_review.failed": "Răspunsul tău nu a ajuns. Încearcă din nou.",
  "messages.code_review.label": "Aprobarea codului de verificare",
  "messages.code_review.question": "Poate Vesk să folosească acest cod pentru {host}?",
  "messages.code_review.received": "Primit: {time}",
  "messages.code_review.sender": "De la {sender}",
  "messages.code_review.unknown_sender": "De la un expeditor necunoscut",
  "messages.code_review.use": "Folosește codul",
  "thread_settings.access.connections.wallet_title": "Seif",
};
