/*
 * Covers the cards about joining chats and workspaces, invitations, and how much initiative the
 * assistant takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "bg"> = {
  "chat.proactivity.adjust": "Промяна",
  "chat.proactivity.changed": "Инициативността вече е: {level}",
  "chat.thread_invitation.failed": "В момента никой не може да бъде поканен в този чат. Опитайте отново.",
  "chat.tool.owner.share_fallback": "Vesk помоли собственика на чата да покани хора.",
  "chat.tool.thread.joined": "Участвате",
  "workspace.event.approved": "Одобрено",
  "workspace.event.closed": "Вече не е актуално",
  "workspace.event.joined": "Участвате",
  "workspace.event.request_title": "@{username} моли да се присъедини към {name}",
  "workspace.invitation.answer_failed": "Отговорът ви не беше получен. Опитайте отново.",
  "workspace.people.review_invitation": "Преглед на поканата",
};
