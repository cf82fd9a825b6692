/*
 * Supplies the Czech text for invitations to chats and workspaces, and for changing the
 * assistant's initiative level.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * Uživatel and prostoru carry the grammar in request_title, so {username} and {name} can be
 * inserted as they are. The @ is already in the text, so the value should come without one.
 */
export const cardsThreads: TranslationOf<typeof english, "cs"> = {
  "chat.proactivity.adjust": "Upravit",
  "chat.proactivity.changed": "Iniciativa teď: {level}",
  "chat.thread_invitation.failed": "Do tohoto chatu teď nejde nikoho pozvat. Zkuste to znovu.",
  "chat.tool.owner.share_fallback": "Vesk požádal vlastníka chatu o pozvání dalších lidí.",
  "chat.tool.thread.joined": "Jste v chatu",
  "workspace.event.approved": "Schváleno",
  "workspace.event.closed": "Už není aktuální",
  "workspace.event.joined": "Jste členem",
  "workspace.event.request_title": "Uživatel @{username} žádá o vstup do prostoru {name}",
  "workspace.invitation.answer_failed": "Vaše odpověď se neodeslala. Zkuste to znovu.",
  "workspace.people.review_invitation": "Zkontrolovat pozvánku",
};
