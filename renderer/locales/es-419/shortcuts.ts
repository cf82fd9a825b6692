/*
 * Supplies the Latin American Spanish texts for viewing, recording and resetting keyboard
 * shortcuts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {keys}, {send} and {line} take key names, so the sentences work for any combination: Enter and
 * Mayús+Enter give "Enter envía, Mayús+Enter empieza una línea nueva". The hint says Retroceso
 * removes a shortcut, so that key's name should match the keyboard texts.
 */
export const shortcuts: TranslationOf<typeof english, "es-419"> = {
  "settings.shortcuts.error.taken": "Otra app usa {keys}. Prueba con otras teclas.",
  "settings.shortcuts.error.unsupported":
    "{keys} no se puede usar en todas las apps. Prueba con otras teclas.",
  "settings.shortcuts.group.sending": "Envío",
  "settings.shortcuts.hint": "Elige un atajo y presiona las teclas nuevas, o Retroceso para quitarlo.",
  "settings.shortcuts.recording": "Presiona las teclas…",
  "settings.shortcuts.reset": "Restablecer",
  "settings.shortcuts.reset_all": "Restablecer todos los atajos",
  "settings.shortcuts.reset_done": "Atajos restablecidos",
  "settings.shortcuts.send": "Enviar mensaje",
  "settings.shortcuts.send_option": "{send} envía, {line} empieza una línea nueva",
  "settings.shortcuts.unassigned": "Ninguno",
};
