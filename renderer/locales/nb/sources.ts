/*
 * Describes in Bokmål the data sources on the computer, the access each blocked one needs, and the
 * state of location sharing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Full disktilgang, Automatisering, Skjermopptak and Stedstjenester are names of macOS privacy
 * settings, so they should match the system's own Norwegian wording or readers will not find them.
 * Among the blocked texts, the screen one alone also asks for a restart. Location has four states:
 * blocked, failed, off and sharing.
 */
export const sources: TranslationOf<typeof english, "nb"> = {
  "desktop_sources.contacts.blocked": "Trenger tilgang til kontaktene dine",
  "desktop_sources.files.blocked": "Trenger tilgang til filene dine",
  "desktop_sources.files.name": "Filer",
  "desktop_sources.messages.blocked": "Trenger Full disktilgang",
  "desktop_sources.notes.blocked": "Trenger Automatisering for Notater",
  "desktop_sources.reminders.blocked": "Trenger tilgang til påminnelsene dine",
  "desktop_sources.screen.blocked": "Trenger Skjermopptak. Start deretter Vesk på nytt.",
  "desktop_sources.screen.name": "Skjerm",
  "location.action.connect": "Del posisjonen din",
  "location.action.disconnect": "Slutt å dele posisjonen din",
  "location.status.blocked": "Trenger Stedstjenester",
  "location.status.failed": "Kunne ikke dele posisjonen din",
  "location.status.off": "Forteller Vesk hvor du er",
  "location.status.sharing": "Delt fra denne Macen",
  "notes.title": "Notater",
  "settings.sources.disconnect": "Koble fra {name}",
  "settings.sources.more": "Mer for {name}",
};
