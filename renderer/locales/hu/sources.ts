/*
 * Gives the Hungarian labels for data sources on the user's computer and for location sharing,
 * including what to show when the system withholds a permission. The texts cover both the action
 * to take and the current state.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Several `blocked` texts name a macOS privacy permission after "Ez kell hozzá:", so the name
 * should match what Hungarian system settings show. The screen text adds a restart as a second
 * step after granting access. For location, `off` describes what the feature does instead of
 * reporting a state.
 */
export const sources: TranslationOf<typeof english, "hu"> = {
  "desktop_sources.contacts.blocked": "Hozzáférés kell a kontaktjaidhoz",
  "desktop_sources.files.blocked": "Hozzáférés kell a fájljaidhoz",
  "desktop_sources.files.name": "Fájlok",
  "desktop_sources.messages.blocked": "Ez kell hozzá: Teljes lemezhozzáférés",
  "desktop_sources.notes.blocked": "Ez kell hozzá: Automatizálás (Jegyzetek)",
  "desktop_sources.reminders.blocked": "Hozzáférés kell az emlékeztetőidhez",
  "desktop_sources.screen.blocked": "Ez kell hozzá: Képernyőfelvétel. Utána indítsd újra a Vesket.",
  "desktop_sources.screen.name": "Képernyő",
  "location.action.connect": "Tartózkodási hely megosztása",
  "location.action.disconnect": "Tartózkodási hely megosztásának leállítása",
  "location.status.blocked": "Ez kell hozzá: Helymeghatározás",
  "location.status.failed": "Nem sikerült megosztani a tartózkodási helyedet",
  "location.status.off": "Megmondja a Vesknek, hol vagy",
  "location.status.sharing": "Erről a Macről megosztva",
  "notes.title": "Jegyzetek",
  "settings.sources.disconnect": "{name} leválasztása",
  "settings.sources.more": "További lehetőségek: {name}",
};
