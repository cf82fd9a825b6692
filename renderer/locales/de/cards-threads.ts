/*
 * Covers German wording for chat invitations, for requests to join a workspace and their outcome,
 * and for a change to how proactive the assistant is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "de"> = {
  "chat.proactivity.adjust": "Anpassen",
  "chat.proactivity.changed": "Eigeninitiative steht jetzt auf „{level}“",
  "chat.thread_invitation.failed":
    "In diesen Chat kann gerade niemand eingeladen werden. Versuch es noch einmal.",
  "chat.tool.owner.share_fallback": "Vesk hat den Inhaber des Chats gebeten, Personen einzuladen.",
  "chat.tool.thread.joined": "Beigetreten",
  "workspace.event.approved": "Genehmigt",
  "workspace.event.closed": "Nicht mehr offen",
  "workspace.event.joined": "Beigetreten",
  "workspace.event.request_title": "@{username} möchte {name} beitreten",
  "workspace.invitation.answer_failed": "Deine Antwort ist nicht durchgekommen. Versuch es noch einmal.",
  "workspace.people.review_invitation": "Einladung ansehen",
};
