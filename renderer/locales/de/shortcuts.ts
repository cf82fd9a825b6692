/*
 * Gives the German texts for the keyboard shortcut settings, from recording new keys to errors and
 * resets.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In send_option the two placeholders have different roles: with Enter for {send} and Shift+Enter
 * for {line} it reads "Enter sendet, Shift+Enter beginnt eine neue Zeile", so swapping them
 * reverses the meaning. "Keins" is neuter to agree with "Tastenkürzel". The hint also tells people
 * that Backspace clears a shortcut, so it depends on that key keeping this role.
 */
export const shortcuts: TranslationOf<typeof english, "de"> = {
  "settings.shortcuts.error.taken": "Eine andere App verwendet {keys}. Versuch es mit anderen Tasten.",
  "settings.shortcuts.error.unsupported":
    "{keys} funktioniert nicht in jeder App. Versuch es mit anderen Tasten.",
  "settings.shortcuts.group.sending": "Senden",
  "settings.shortcuts.hint":
    "Wähle ein Tastenkürzel und drücke neue Tasten oder, um es zu entfernen, die Rücktaste.",
  "settings.shortcuts.recording": "Tasten drücken …",
  "settings.shortcuts.reset": "Auf Standard zurücksetzen",
  "settings.shortcuts.reset_all": "Alle Tastenkürzel zurücksetzen",
  "settings.shortcuts.reset_done": "Tastenkürzel zurückgesetzt",
  "settings.shortcuts.send": "Nachricht senden",
  "settings.shortcuts.send_option": "{send} sendet, {line} beginnt eine neue Zeile",
  "settings.shortcuts.unassigned": "Keins",
};
