/*
 * Provides the Hungarian text for cards that ask to share accounts and for the question whether a
 * received verification code may be used.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution explains that whoever has the code may be able to sign in as the user, so it has to
 * stay next to the approving choice. unknown_sender replaces the whole sender line and takes no
 * parameter.
 */
export const cardsAccess: TranslationOf<typeof english, "hu"> = {
  "chat.tool.access.accounts_description": "A Vesk ebben a csevegésben használhatja őket.",
  "chat.tool.access.choose_accounts": "Fiókok kiválasztása",
  "chat.tool.access.share": "Megosztás",
  "chat.tool.access.shared": "Megosztva: {source}",
  "chat.tool.access.status.declined": "Ezt elutasítottad.",
  "chat.tool.access.status.expired": "Ez a kérés lejárt.",
  "chat.tool.access.status.waiting": "A válaszod még nem ért el a Veskhez.",
  "messages.code_review.caution":
    "Akinél ez a kód van, talán be tud jelentkezni a nevedben. Csak akkor oszd meg, ha te kérted erre a Vesket.",
  "messages.code_review.failed": "Nem sikerült eljuttatni a válaszodat. Próbáld újra.",
  "messages.code_review.label": "Ellenőrző kód jóváhagyása",
  "messages.code_review.question": "Használhatja a Vesk ezt a kódot itt: {host}?",
  "messages.code_review.received": "Érkezett: {time}",
  "messages.code_review.sender": "Feladó: {sender}",
  "messages.code_review.unknown_sender": "Ismeretlen feladótól",
  "messages.code_review.use": "Kód használata",
  "thread_settings.access.connections.wallet_title": "Széf",
};
