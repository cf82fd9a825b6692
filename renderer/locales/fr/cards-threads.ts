import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "fr"> = {
  "chat.proactivity.adjust": "Ajuster",
  "chat.proactivity.changed": "Initiative de Vesk : {level}",
  "chat.thread_invitation.failed":
    "Impossible d’inviter qui que ce soit dans cette discussion pour le moment. Réessaie.",
  "chat.tool.owner.share_fallback":
    "Vesk a demandé à la personne à qui appartient la discussion d’inviter du monde.",
  "chat.tool.thread.joined": "Déjà membre",
  "workspace.event.approved": "Approuvée",
  "workspace.event.closed": "Plus valable",
  "workspace.event.joined": "Déjà membre",
  "workspace.event.request_title": "@{username} demande à rejoindre {name}",
  "workspace.invitation.answer_failed": "Ta réponse n’est pas passée. Réessaie.",
  "workspace.people.review_invitation": "Voir l’invitation",
};
