import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "sv"> = {
  "chat.proactivity.adjust": "Justera",
  "chat.proactivity.changed": "Egna initiativ: {level}",
  "chat.thread_invitation.failed":
    "Det går inte att bjuda in någon till den här chatten just nu. Försök igen.",
  "chat.tool.owner.share_fallback": "Vesk har bett chattens ägare att bjuda in andra.",
  "chat.tool.thread.joined": "Du är med",
  "workspace.event.approved": "Godkänd",
  "workspace.event.closed": "Inte längre öppen",
  "workspace.event.joined": "Du är med",
  "workspace.event.request_title": "@{username} vill gå med i {name}",
  "workspace.invitation.answer_failed": "Ditt svar kom inte fram. Försök igen.",
  "workspace.people.review_invitation": "Granska inbjudan",
};
