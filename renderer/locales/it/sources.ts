/*
 * Gives the Italian names, permission prompts and status lines for the data on a Mac that Vesk can
 * draw on, such as files, notes, the screen and location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Words inside « » name macOS privacy settings, so they should match what the user sees in the
 * Italian system; the blocked texts without them just ask for access in ordinary words. The screen
 * message also asks for a restart of Vesk, which the others do not. `location.status.off`
 * describes what the feature does instead of saying that it is off.
 */
export const sources: TranslationOf<typeof english, "it"> = {
  "desktop_sources.contacts.blocked": "Serve l’accesso ai tuoi contatti",
  "desktop_sources.files.blocked": "Serve l’accesso ai tuoi file",
  "desktop_sources.files.name": "File",
  "desktop_sources.messages.blocked": "Serve «Accesso completo al disco»",
  "desktop_sources.notes.blocked": "Serve «Automazione» per Note",
  "desktop_sources.reminders.blocked": "Serve l’accesso ai tuoi promemoria",
  "desktop_sources.screen.blocked": "Serve «Registrazione schermo». Poi riavvia Vesk.",
  "desktop_sources.screen.name": "Schermo",
  "location.action.connect": "Condividi la tua posizione",
  "location.action.disconnect": "Smetti di condividere la tua posizione",
  "location.status.blocked": "Serve «Localizzazione»",
  "location.status.failed": "Impossibile condividere la tua posizione",
  "location.status.off": "Dice a Vesk dove sei",
  "location.status.sharing": "Condivisa da questo Mac",
  "notes.title": "Note",
  "settings.sources.disconnect": "Scollega {name}",
  "settings.sources.more": "Altro per {name}",
};
