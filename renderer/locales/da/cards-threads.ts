/*
 * Supplies the Danish texts for invitations to chats and workspaces, and for changes to Vesk's
 * initiative.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "da"> = {
  "chat.proactivity.adjust": "Juster",
  "chat.proactivity.changed": "Vesks initiativ er nu: {level}",
  "chat.thread_invitation.failed": "Ingen kan inviteres til denne chat lige nu. Prøv igen.",
  "chat.tool.owner.share_fallback": "Vesk har bedt chattens ejer om at invitere folk.",
  "chat.tool.thread.joined": "Du er med",
  "workspace.event.approved": "Godkendt",
  "workspace.event.closed": "Ikke længere åben",
  "workspace.event.joined": "Du er med",
  "workspace.event.request_title": "@{username} vil gerne være medlem af {name}",
  "workspace.invitation.answer_failed": "Dit svar nåede ikke frem. Prøv igen.",
  "workspace.people.review_invitation": "Se invitation",
};
