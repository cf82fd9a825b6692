/*
 * Supplies the German names and status texts for data on the computer that the app can use, such
 * as contacts, files, notes, the screen and the location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The quoted terms, such as „Festplattenvollzugriff“ and „Ortungsdienste“, are the labels of the
 * German macOS privacy settings; a freer translation would leave people searching for an entry
 * that does not exist. The German quotation marks differ from the ASCII quote that delimits the
 * string, so they need no escaping. The screen entry also asks for a restart, because granting the
 * permission is not the last step there.
 */
export const sources: TranslationOf<typeof english, "de"> = {
  "desktop_sources.contacts.blocked": "Braucht Zugriff auf deine Kontakte",
  "desktop_sources.files.blocked": "Braucht Zugriff auf deine Dateien",
  "desktop_sources.files.name": "Dateien",
  "desktop_sources.messages.blocked": "Braucht „Festplattenvollzugriff“",
  "desktop_sources.notes.blocked": "Braucht „Automation“ für Notizen",
  "desktop_sources.reminders.blocked": "Braucht Zugriff auf deine Erinnerungen",
  "desktop_sources.screen.blocked": "Braucht „Bildschirmaufnahme“. Starte Vesk danach neu.",
  "desktop_sources.screen.name": "Bildschirm",
  "location.action.connect": "Deinen Standort teilen",
  "location.action.disconnect": "Deinen Standort nicht mehr teilen",
  "location.status.blocked": "Braucht „Ortungsdienste“",
  "location.status.failed": "Dein Standort konnte nicht geteilt werden",
  "location.status.off": "Damit Vesk weiß, wo du bist",
  "location.status.sharing": "Von diesem Mac geteilt",
  "notes.title": "Notizen",
  "settings.sources.disconnect": "Verbindung zu {name} trennen",
  "settings.sources.more": "Mehr für {name}",
};
