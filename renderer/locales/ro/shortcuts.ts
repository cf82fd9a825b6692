/*
 * Provides the Romanian text for viewing, recording and resetting keyboard shortcuts, with
 * separate errors for keys another application uses and keys that cannot work everywhere.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {send} and {line} are key names: Enter and Shift+Enter would give "Enter trimite, Shift+Enter
 * începe un rând nou". Niciuna is feminine to agree with scurtătură.
 */
export const shortcuts: TranslationOf<typeof english, "ro"> = {
  "settings.shortcuts.error.taken": "O altă aplicație folosește {keys}. Încearcă alte taste.",
  "settings.shortcuts.error.unsupported":
    "{keys} nu se poate folosi în orice aplicație. Încearcă alte taste.",
  "settings.shortcuts.group.sending": "Trimitere",
  "settings.shortcuts.hint": "Alege o scurtătură și apasă taste noi sau Backspace ca să o elimini.",
  "settings.shortcuts.recording": "Apasă tastele…",
  "settings.shortcuts.reset": "Revino la valoarea implicită",
  "settings.shortcuts.reset_all": "Resetează toate scurtăturile",
  "settings.shortcuts.reset_done": "Scurtături resetate",
  "settings.shortcuts.send": "Trimite mesajul",
  "settings.shortcuts.send_option": "{send} trimite, {line} începe un rând nou",
  "settings.shortcuts.unassigned": "Niciuna",
};
