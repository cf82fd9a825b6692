/*
 * Describes in Danish the sources on the Mac that can be connected, such as contacts, files,
 * notes, the screen and location, and what blocks each.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The blocked texts name macOS permissions like "Fuld diskadgang" and "Skærmoptagelse", so they
 * should match the labels users see in the system settings. Screen recording also mentions a
 * restart, because macOS applies that permission to a newly launched app.
 */
export const sources: TranslationOf<typeof english, "da"> = {
  "desktop_sources.contacts.blocked": "Kræver adgang til dine kontakter",
  "desktop_sources.files.blocked": "Kræver adgang til dine filer",
  "desktop_sources.files.name": "Filer",
  "desktop_sources.messages.blocked": "Kræver Fuld diskadgang",
  "desktop_sources.notes.blocked": "Kræver Automatisering for Noter",
  "desktop_sources.reminders.blocked": "Kræver adgang til dine påmindelser",
  "desktop_sources.screen.blocked": "Kræver Skærmoptagelse. Genstart derefter Vesk.",
  "desktop_sources.screen.name": "Skærm",
  "location.action.connect": "Del din placering",
  "location.action.disconnect": "Stop med at dele din placering",
  "location.status.blocked": "Kræver Lokalitetstjenester",
  "location.status.failed": "Din placering kunne ikke deles",
  "location.status.off": "Fortæller Vesk, hvor du er",
  "location.status.sharing": "Delt fra denne Mac",
  "notes.title": "Noter",
  "settings.sources.disconnect": "Frakobl {name}",
  "settings.sources.more": "Flere handlinger for {name}",
};
