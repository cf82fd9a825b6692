/*
 * Polish texts for chat and workspace invitations, join requests and the assistant's level of
 * initiative.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * "Dołączono" and "Zatwierdzono" are impersonal, so they fit a person of any gender. In
 * `request_title` the @ sign belongs to the text, so {username} must be passed without it;
 * otherwise it would appear twice.
 */
export const cardsThreads: TranslationOf<typeof english, "pl"> = {
  "chat.proactivity.adjust": "Zmień",
  "chat.proactivity.changed": "Inicjatywa: {level}",
  "chat.thread_invitation.failed": "Nie można teraz nikogo zaprosić do tego czatu. Spróbuj ponownie.",
  "chat.tool.owner.share_fallback": "Vesk poprosił właściciela czatu o zaproszenie innych osób.",
  "chat.tool.thread.joined": "Dołączono",
  "workspace.event.approved": "Zatwierdzono",
  "workspace.event.closed": "Już nieaktualne",
  "workspace.event.joined": "Dołączono",
  "workspace.event.request_title": "@{username} prosi o dołączenie do przestrzeni {name}",
  "workspace.invitation.answer_failed": "Twoja odpowiedź nie dotarła. Spróbuj ponownie.",
  "workspace.people.review_invitation": "Zobacz zaproszenie",
};
