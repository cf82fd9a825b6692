/*
 * Holds the Ukrainian text for invitations to chats and workspaces and for changes of initiative
 * level.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * "Ти серед учасників" avoids a past-tense verb, which in Ukrainian would reveal the user's
 * gender. The @ is part of request_title, so {username} must come without one.
 */
export const cardsThreads: TranslationOf<typeof english, "uk"> = {
  "chat.proactivity.adjust": "Змінити",
  "chat.proactivity.changed": "Ініціативність: {level}",
  "chat.thread_invitation.failed": "Зараз до цього чату нікого не можна запросити. Спробуй ще раз.",
  "chat.tool.owner.share_fallback": "Vesk просить власника чату запросити людей.",
  "chat.tool.thread.joined": "Ти серед учасників",
  "workspace.event.approved": "Схвалено",
  "workspace.event.closed": "Уже закрито",
  "workspace.event.joined": "Ти серед учасників",
  "workspace.event.request_title": "@{username} хоче приєднатися до робочого простору {name}",
  "workspace.invitation.answer_failed": "Твоя відповідь не дійшла. Спробуй ще раз.",
  "workspace.people.review_invitation": "Переглянути запрошення",
};
