/*
 * Supplies the key names used on Latin American Spanish keyboards.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { keyboard as english } from "@/renderer/locales/en/keyboard";

/**
 * The names are abbreviated as on the keycaps, such as "Supr" and "Re Pág". The meta key reads
 * "Win", which fits Windows keyboards and not a Mac's Command key.
 */
export const keyboard: TranslationOf<typeof english, "es-419"> = {
  "keyboard.alt": "Alt",
  "keyboard.backspace": "Retroceso",
  "keyboard.control": "Ctrl",
  "keyboard.delete": "Supr",
  "keyboard.end": "Fin",
  "keyboard.enter": "Enter",
  "keyboard.escape": "Esc",
  "keyboard.home": "Inicio",
  "keyboard.meta": "Win",
  "keyboard.page_down": "Av Pág",
  "keyboard.page_up": "Re Pág",
  "keyboard.shift": "Mayús",
  "keyboard.space": "Espacio",
  "keyboard.tab": "Tab",
};
