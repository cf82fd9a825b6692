/*
 * Polish texts for cards that ask the user to share accounts or to let a verification code be used
 * on a named host.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * `status.waiting` means the answer was given but has not arrived yet, unlike `declined` and
 * `expired`, which are final. The caution warns that a code lets its holder sign in as the user,
 * so keep that meaning when rewording.
 */
export const cardsAccess: TranslationOf<typeof english, "pl"> = {
  "chat.tool.access.accounts_description": "Vesk może z nich korzystać w tym czacie.",
  "chat.tool.access.choose_accounts": "Wybierz konta",
  "chat.tool.access.share": "Udostępnij",
  "chat.tool.access.shared": "Udostępniono: {source}",
  "chat.tool.access.status.declined": "Odrzucono tę prośbę.",
  "chat.tool.access.status.expired": "Ta prośba wygasła.",
  "chat.tool.access.status.waiting": "Twoja odpowiedź nie dotarła jeszcze do Vesk.",
  "messages.code_review.caution":
    "Kto ma ten kod, może się zalogować jako Ty. Udostępnij go tylko wtedy, gdy Vesk robi to na Twoją prośbę.",
  "messages.code_review.failed": "Twoja odpowiedź nie dotarła. Spróbuj ponownie.",
  "messages.code_review.label": "Zgoda na użycie kodu weryfikacyjnego",
  "messages.code_review.question": "Czy Vesk może użyć tego kodu na {host}?",
  "messages.code_review.received": "Otrzymano: {time}",
  "messages.code_review.sender": "Od: {sender}",
  "messages.code_review.unknown_sender": "Od nieznanego nadawcy",
  "messages.code_review.use": "Użyj kodu",
  "thread_settings.access.connections.wallet_title": "Sejf",
};
