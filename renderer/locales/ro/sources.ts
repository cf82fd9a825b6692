/*
 * Contains the Romanian text for data sources on the computer and for location sharing: their
 * names, what access they lack, and how to connect or disconnect them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The blocked messages start with a verb and no subject, so they rely on the source's name being
 * shown nearby. Capitalized phrases such as "Acces complet la disc" name macOS permissions and
 * should match the system's Romanian wording so users can find them. Partajată is feminine to
 * agree with localizarea.
 */
export const sources: TranslationOf<typeof english, "ro"> = {
  "desktop_sources.contacts.blocked": "Are nevoie de acces la contactele tale",
  "desktop_sources.files.blocked": "Are nevoie de acces la fișierele tale",
  "desktop_sources.files.name": "Fișiere",
  "desktop_sources.messages.blocked": "Are nevoie de Acces complet la disc",
  "desktop_sources.notes.blocked": "Are nevoie de Automatizare pentru Notițe",
  "desktop_sources.reminders.blocked": "Are nevoie de acces la mementourile tale",
  "desktop_sources.screen.blocked": "Are nevoie de Înregistrare ecran. Apoi repornește Vesk.",
  "desktop_sources.screen.name": "Ecran",
  "location.action.connect": "Partajează-ți localizarea",
  "location.action.disconnect": "Oprește partajarea localizării",
  "location.status.blocked": "Are nevoie de Servicii de localizare",
  "location.status.failed": "Nu s-a putut partaja localizarea ta",
  "location.status.off": "Îi spune lui Vesk unde ești",
  "location.status.sharing": "Partajată de pe acest Mac",
  "notes.title": "Notițe",
  "settings.sources.disconnect": "Deconectează {name}",
  "settings.sources.more": "Mai multe pentru {name}",
};
