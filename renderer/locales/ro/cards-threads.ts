/*
 * Supplies the Romanian text for events around joining conversations and workspaces: requests,
 * invitations, their outcomes, and changes to how much initiative the assistant takes. The entries
 * are plain strings with no plural forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * Aprobată and deschisă are feminine singular, fitting a noun such as cerere (request), and would
 * clash beside a masculine one. The @ before {username} is part of the text, so a value that
 * brings its own @ would show two.
 */
export const cardsThreads: TranslationOf<typeof english, "ro"> = {
  "chat.proactivity.adjust": "Ajustează",
  "chat.proactivity.changed": "Inițiativa este acum: {level}",
  "chat.thread_invitation.failed":
    "Nimeni nu poate fi invitat acum în această conversație. Încearcă din nou.",
  "chat.tool.owner.share_fallback": "Vesk i-a cerut proprietarului conversației să invite persoane.",
  "chat.tool.thread.joined": "Te-ai alăturat",
  "workspace.event.approved": "Aprobată",
  "workspace.event.closed": "Nu mai este deschisă",
  "workspace.event.joined": "Te-ai alăturat",
  "workspace.event.request_title": "@{username} cere să intre în {name}",
  "workspace.invitation.answer_failed": "Răspunsul tău nu a ajuns. Încearcă din nou.",
  "workspace.people.review_invitation": "Vezi invitația",
};
