import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

export const cardsAccess: TranslationOf<typeof english, "ru"> = {
  "chat.tool.access.accounts_description": "Vesk сможет использовать их в этом чате.",
  "chat.tool.access.choose_accounts": "Выбрать аккаунты",
  "chat.tool.access.share": "Поделиться",
  "chat.tool.access.shared": "Доступ открыт: {source}",
  "chat.tool.access.status.declined": "Запрос отклонён.",
  "chat.tool.access.status.expired": "Срок действия запроса истёк.",
  "chat.tool.access.status.waiting": "Vesk ещё не получил твой ответ.",
  "messages.code_review.caution":
    "Тот, у кого есть код, может войти от твоего имени. Делись им, только если Vesk действует по твоей просьбе.",
  "messages.code_review.failed": "Ответ не дошёл. Попробуй ещё раз.",
  "messages.code_review.label": "Согласие на использование кода подтверждения",
  "messages.code_review.question": "Можно ли Vesk использовать этот код для {host}?",
  "messages.code_review.received": "Получено: {time}",
  "messages.code_review.sender": "От: {sender}",
  "messages.code_review.unknown_sender": "От неизвестного отправителя",
  "messages.code_review.use": "Использовать код",
  "thread_settings.access.connections.wallet_title": "Хранилище",
};
