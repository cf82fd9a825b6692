/*
 * Supplies the Dutch wording for connecting data on the user's computer, such as files, messages,
 * notes and the screen, and for sharing a location. It is a flat object typed against the English
 * `sources` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The `blocked` texts start with "Heeft" and have no subject, so they make sense beside the name
 * of the source they describe. Names in ‘ ’ quote macOS privacy settings and should match the
 * Dutch system labels, or users cannot find them. The screen text also asks for a restart after
 * permission is given.
 */
export const sources: TranslationOf<typeof english, "nl"> = {
  "desktop_sources.contacts.blocked": "Heeft toegang tot je contacten nodig",
  "desktop_sources.files.blocked": "Heeft toegang tot je bestanden nodig",
  "desktop_sources.files.name": "Bestanden",
  "desktop_sources.messages.blocked": "Heeft ‘Volledige schijftoegang’ nodig",
  "desktop_sources.notes.blocked": "Heeft ‘Automatisering’ voor Notities nodig",
  "desktop_sources.reminders.blocked": "Heeft toegang tot je herinneringen nodig",
  "desktop_sources.screen.blocked": "Heeft ‘Schermopname’ nodig. Start Vesk daarna opnieuw op.",
  "desktop_sources.screen.name": "Scherm",
  "location.action.connect": "Je locatie delen",
  "location.action.disconnect": "Je locatie niet meer delen",
  "location.status.blocked": "Heeft ‘Locatievoorzieningen’ nodig",
  "location.status.failed": "Je locatie kon niet worden gedeeld",
  "location.status.off": "Zodat Vesk weet waar je bent",
  "location.status.sharing": "Gedeeld vanaf deze Mac",
  "notes.title": "Notities",
  "settings.sources.disconnect": "{name} ontkoppelen",
  "settings.sources.more": "Meer voor {name}",
};
