/*
 * Supplies the Dutch wording for viewing, recording and resetting keyboard shortcuts, typed
 * against the English `shortcuts` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * `settings.shortcuts.send_option` takes two key names: with Enter and Shift+Enter it reads "Enter
 * verstuurt, Shift+Enter begint een nieuwe regel". The hint names Backspace as the key that clears
 * a combination, so it has to change along with that behaviour.
 */
export const shortcuts: TranslationOf<typeof english, "nl"> = {
  "settings.shortcuts.error.taken": "Een andere app gebruikt {keys}. Probeer andere toetsen.",
  "settings.shortcuts.error.unsupported": "{keys} werkt niet in elke app. Probeer andere toetsen.",
  "settings.shortcuts.group.sending": "Versturen",
  "settings.shortcuts.hint":
    "Kies een toetscombinatie en druk op nieuwe toetsen, of op Backspace om de combinatie te verwijderen.",
  "settings.shortcuts.recording": "Druk op toetsen…",
  "settings.shortcuts.reset": "Standaard herstellen",
  "settings.shortcuts.reset_all": "Alle toetscombinaties herstellen",
  "settings.shortcuts.reset_done": "Toetscombinaties hersteld",
  "settings.shortcuts.send": "Bericht versturen",
  "settings.shortcuts.send_option": "{send} verstuurt, {line} begint een nieuwe regel",
  "settings.shortcuts.unassigned": "Geen",
};
