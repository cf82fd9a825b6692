/*
 * Holds Bokmål text for cards about joining chats and workspaces, and about how much initiative
 * Vesk takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The "@" before {username} is part of the text, so a value that brought its own would show two.
 * {level} sits in Norwegian quotation marks.
 */
export const cardsThreads: TranslationOf<typeof english, "nb"> = {
  "chat.proactivity.adjust": "Juster",
  "chat.proactivity.changed": "Initiativet er nå satt til «{level}»",
  "chat.thread_invitation.failed": "Kunne ikke invitere noen til denne chatten akkurat nå. Prøv igjen.",
  "chat.tool.owner.share_fallback": "Vesk har bedt den som eier chatten, om å invitere folk.",
  "chat.tool.thread.joined": "Du er med",
  "workspace.event.approved": "Godkjent",
  "workspace.event.closed": "Ikke lenger åpen",
  "workspace.event.joined": "Du er med",
  "workspace.event.request_title": "@{username} ber om å bli med i {name}",
  "workspace.invitation.answer_failed": "Svaret ditt kom ikke frem. Prøv igjen.",
  "workspace.people.review_invitation": "Se invitasjonen",
};
