/*
 * Contains the Italian labels and errors for viewing, recording, clearing and resetting keyboard
 * shortcuts, including the choice of which keys send a message.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * "Nessuna" and "predefinita" are feminine because they refer to "abbreviazione", so changing that
 * noun means changing them too. `settings.shortcuts.send_option` needs both slots: with Enter and
 * Shift+Enter it reads "Enter invia, Shift+Enter va a capo".
 */
export const shortcuts: TranslationOf<typeof english, "it"> = {
  "settings.shortcuts.error.taken": "Un’altra app usa {keys}. Prova altri tasti.",
  "settings.shortcuts.error.unsupported": "{keys} non può funzionare in ogni app. Prova altri tasti.",
  "settings.shortcuts.group.sending": "Invio dei messaggi",
  "settings.shortcuts.hint":
    "Scegli un’abbreviazione e premi i nuovi tasti, oppure Backspace per rimuoverla.",
  "settings.shortcuts.recording": "Premi i tasti…",
  "settings.shortcuts.reset": "Ripristina predefinita",
  "settings.shortcuts.reset_all": "Ripristina tutte le abbreviazioni",
  "settings.shortcuts.reset_done": "Abbreviazioni ripristinate",
  "settings.shortcuts.send": "Invia messaggio",
  "settings.shortcuts.send_option": "{send} invia, {line} va a capo",
  "settings.shortcuts.unassigned": "Nessuna",
};
