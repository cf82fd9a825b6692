/*
 * Contains the Dutch text for chat invitations, joining a workspace and the setting for how much
 * Vesk does on its own initiative.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The @ in request_title belongs to the text, so {username} has to be given without one or two
 * would appear. {level} stands in curly quotes because it is inserted as a name, not as part of
 * the sentence's grammar.
 */
export const cardsThreads: TranslationOf<typeof english, "nl"> = {
  "chat.proactivity.adjust": "Aanpassen",
  "chat.proactivity.changed": "Eigen initiatief staat nu op ‘{level}’",
  "chat.thread_invitation.failed":
    "Er kan nu niemand voor deze chat worden uitgenodigd. Probeer het opnieuw.",
  "chat.tool.owner.share_fallback": "Vesk heeft de eigenaar van de chat gevraagd om mensen uit te nodigen.",
  "chat.tool.thread.joined": "Je doet mee",
  "workspace.event.approved": "Goedgekeurd",
  "workspace.event.closed": "Niet meer open",
  "workspace.event.joined": "Je bent lid",
  "workspace.event.request_title": "@{username} vraagt om lid te worden van {name}",
  "workspace.invitation.answer_failed": "Je antwoord is niet aangekomen. Probeer het opnieuw.",
  "workspace.people.review_invitation": "Uitnodiging bekijken",
};
