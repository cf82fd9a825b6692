/*
 * Holds the Hungarian texts for cards about chat invitations, workspace events and the assistant's
 * level of initiative, keyed like the English catalogue it takes its type from.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The "@" in the request title is part of the text, so {username} has to arrive without one or the
 * sign shows twice. {name} stands after a colon, where it needs no case ending.
 */
export const cardsThreads: TranslationOf<typeof english, "hu"> = {
  "chat.proactivity.adjust": "Módosítás",
  "chat.proactivity.changed": "Kezdeményezőkedv mostantól: {level}",
  "chat.thread_invitation.failed": "Most senkit sem lehet meghívni ebbe a csevegésbe. Próbáld újra.",
  "chat.tool.owner.share_fallback": "A Vesk megkérte a csevegés tulajdonosát, hogy hívjon meg másokat.",
  "chat.tool.thread.joined": "Csatlakoztál",
  "workspace.event.approved": "Jóváhagyva",
  "workspace.event.closed": "Már nem aktuális",
  "workspace.event.joined": "Csatlakoztál",
  "workspace.event.request_title": "@{username} csatlakozna ide: {name}",
  "workspace.invitation.answer_failed": "Nem sikerült eljuttatni a válaszodat. Próbáld újra.",
  "workspace.people.review_invitation": "Meghívó áttekintése",
};
