/*
 * Covers the Ukrainian text for two kinds of permission asked for inside a chat: sharing accounts
 * or data, and letting a verification code be used for a given host.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * An unidentified sender has its own sentence, because "Від: {sender}" would read as broken with
 * an empty value. The caution must stay explicit that whoever holds the code can sign in as the
 * user. The last entry belongs by id to the connections texts in access.
 */
export const cardsAccess: TranslationOf<typeof english, "uk"> = {
  "chat.tool.access.accounts_description": "Vesk може використовувати їх у цьому чаті.",
  "chat.tool.access.choose_accounts": "Вибрати облікові записи",
  "chat.tool.access.share": "Поділитися",
  "chat.tool.access.shared": "Надано доступ: {source}",
  "chat.tool.access.status.declined": "Запит відхилено.",
  "chat.tool.access.status.expired": "Термін дії цього запиту минув.",
  "chat.tool.access.status.waiting": "Vesk ще не отримав твоєї відповіді.",
  "messages.code_review.caution":
    "Той, хто має цей код, може ввійти від твого імені. Ділися ним, лише якщо Vesk робить це на твоє прохання.",
  "messages.code_review.failed": "Твоя відповідь не дійшла. Спробуй ще раз.",
  "messages.code_review.label": "Дозвіл на код підтвердження",
  "messages.code_review.question": "Дозволити Vesk використати цей код для {host}?",
  "messages.code_review.received": "Отримано: {time}",
  "messages.code_review.sender": "Від: {sender}",
  "messages.code_review.unknown_sender": "Від невідомого відправника",
  "messages.code_review.use": "Використати код",
  "thread_settings.access.connections.wallet_title": "Сховище",
};
