/*
 * Words the cards through which a user shares accounts or approves the use of a verification code,
 * including the declined, expired and waiting outcomes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * Several texts put the inserted value after a colon, as in "Споделено: {source}", so the
 * Bulgarian needn't agree with that value in gender or number. The sender line has a separate
 * entry for an unknown sender, because "От {sender}" would read as broken with nothing to insert.
 */
export const cardsAccess: TranslationOf<typeof english, "bg"> = {
  "chat.tool.access.accounts_description": "Vesk може да ги ползва в този чат.",
  "chat.tool.access.choose_accounts": "Избор на акаунти",
  "chat.tool.access.share": "Споделяне",
  "chat.tool.access.shared": "Споделено: {source}",
  "chat.tool.access.status.declined": "Отказахте това.",
  "chat.tool.access.status.expired": "Тази заявка е изтекла.",
  "chat.tool.access.status.waiting": "Vesk още не е получил отговора ви.",
  "messages.code_review.caution":
    "Който има кода, може да успее да влезе вместо вас. Споделете го само ако сте помолили Vesk за това.",
  "messages.code_review.failed": "Отговорът ви не беше получен. Опитайте отново.",
  "messages.code_review.label": "Одобряване на код за потвърждение",
  "messages.code_review.question": "Може ли Vesk да ползва този код за {host}?",
  "messages.code_review.received": "Получен: {time}",
  "messages.code_review.sender": "От {sender}",
  "messages.code_review.unknown_sender": "От непознат подател",
  "messages.code_review.use": "Използване на кода",
  "thread_settings.access.connections.wallet_title": "Трезор",
};
