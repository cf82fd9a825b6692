/*
 * Supplies the Greek wording for invitations to chats and workspaces, and for changes to how much
 * initiative the assistant takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The @ in request_title is literal, so {username} must come without one or it shows twice.
 * {level} follows a colon and can stand in its base form. Some keys share a text, such as the two
 * "Συμμετέχεις" entries, and need editing together if the wording is to stay alike.
 */
export const cardsThreads: TranslationOf<typeof english, "el"> = {
  "chat.proactivity.adjust": "Προσαρμογή",
  "chat.proactivity.changed": "Η πρωτοβουλία του Vesk είναι τώρα: {level}",
  "chat.thread_invitation.failed":
    "Δεν μπορεί να προσκληθεί κανείς σε αυτή τη συνομιλία αυτή τη στιγμή. Δοκίμασε ξανά.",
  "chat.tool.owner.share_fallback": "Το Vesk ζήτησε από τον κάτοχο της συνομιλίας να προσκαλέσει άτομα.",
  "chat.tool.thread.joined": "Συμμετέχεις",
  "workspace.event.approved": "Εγκρίθηκε",
  "workspace.event.closed": "Δεν ισχύει πια",
  "workspace.event.joined": "Συμμετέχεις",
  "workspace.event.request_title": "@{username} ζητά να μπει στον χώρο {name}",
  "workspace.invitation.answer_failed": "Η απάντησή σου δεν έφτασε. Δοκίμασε ξανά.",
  "workspace.people.review_invitation": "Έλεγχος πρόσκλησης",
};
