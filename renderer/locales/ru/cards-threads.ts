import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "ru"> = {
  "chat.proactivity.adjust": "Настроить",
  "chat.proactivity.changed": "Инициативность теперь: {level}",
  "chat.thread_invitation.failed": "Сейчас в этот чат никого нельзя пригласить. Попробуй ещё раз.",
  "chat.tool.owner.share_fallback": "Vesk просит владельца чата пригласить людей.",
  "chat.tool.thread.joined": "Ты участник",
  "workspace.event.approved": "Одобрено",
  "workspace.event.closed": "Уже закрыто",
  "workspace.event.joined": "Ты участник",
  "workspace.event.request_title": "@{username} просит принять в {name}",
  "workspace.invitation.answer_failed": "Ответ не дошёл. Попробуй ещё раз.",
  "workspace.people.review_invitation": "Посмотреть приглашение",
};
