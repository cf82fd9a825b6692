import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

export const sources: TranslationOf<typeof english, "sv"> = {
  "desktop_sources.contacts.blocked": "Behöver åtkomst till dina kontakter",
  "desktop_sources.files.blocked": "Behöver åtkomst till dina filer",
  "desktop_sources.files.name": "Filer",
  "desktop_sources.messages.blocked": "Behöver Full skivåtkomst",
  "desktop_sources.notes.blocked": "Behöver Automatisering för Anteckningar",
  "desktop_sources.reminders.blocked": "Behöver åtkomst till dina påminnelser",
  "desktop_sources.screen.blocked": "Behöver Skärminspelning. Starta sedan om Vesk.",
  "desktop_sources.screen.name": "Skärm",
  "location.action.connect": "Dela din plats",
  "location.action.disconnect": "Sluta dela din plats",
  "location.status.blocked": "Behöver Platstjänster",
  "location.status.failed": "Det gick inte att dela din plats",
  "location.status.off": "Talar om för Vesk var du är",
  "location.status.sharing": "Delas från den här datorn",
  "notes.title": "Anteckningar",
  "settings.sources.disconnect": "Koppla från {name}",
  "settings.sources.more": "Mer för {name}",
};
