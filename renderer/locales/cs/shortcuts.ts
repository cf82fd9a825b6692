/*
 * Supplies the Czech text for recording, resetting and rejecting keyboard shortcuts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In send_option both key names open a clause: with Enter and Shift+Enter it reads “Enter odešle
 * zprávu, Shift+Enter začne nový řádek”. unassigned is feminine to agree with “zkratka”.
 */
export const shortcuts: TranslationOf<typeof english, "cs"> = {
  "settings.shortcuts.error.taken": "Zkratku {keys} používá jiná aplikace. Zkuste jiné klávesy.",
  "settings.shortcuts.error.unsupported":
    "Zkratku {keys} nejde použít v každé aplikaci. Zkuste jiné klávesy.",
  "settings.shortcuts.group.sending": "Odesílání",
  "settings.shortcuts.hint": "Vyberte zkratku a stiskněte nové klávesy, nebo ji odeberte klávesou Backspace.",
  "settings.shortcuts.recording": "Stiskněte klávesy…",
  "settings.shortcuts.reset": "Obnovit výchozí",
  "settings.shortcuts.reset_all": "Obnovit všechny zkratky",
  "settings.shortcuts.reset_done": "Zkratky obnoveny",
  "settings.shortcuts.send": "Odeslat zprávu",
  "settings.shortcuts.send_option": "{send} odešle zprávu, {line} začne nový řádek",
  "settings.shortcuts.unassigned": "Žádná",
};
