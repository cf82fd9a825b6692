/*
 * Names keyboard keys in German, in the short forms printed on German keyboards where these exist,
 * such as "Strg", "Entf" and "Pos1".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { keyboard as english } from "@/renderer/locales/en/keyboard";

/**
 * The meta key is called "Win", which suits a Windows keyboard.
 */
export const keyboard: TranslationOf<typeof english, "de"> = {
  "keyboard.alt": "Alt",
  "keyboard.backspace": "Rücktaste",
  "keyboard.control": "Strg",
  "keyboard.delete": "Entf",
  "keyboard.end": "Ende",
  "keyboard.enter": "Eingabe",
  "keyboard.escape": "Esc",
  "keyboard.home": "Pos1",
  "keyboard.meta": "Win",
  "keyboard.page_down": "Bild ab",
  "keyboard.page_up": "Bild auf",
  "keyboard.shift": "Umschalt",
  "keyboard.space": "Leertaste",
  "keyboard.tab": "Tab",
};
