/*
 * Maps key identifiers to the short names shown to Malay readers.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { keyboard as english } from "@/renderer/locales/en/keyboard";

/**
 * Names stay as commonly printed on keycaps; "Ruang" for the space bar is the one Malay word,
 * matching "kekunci ruang" in the sorting instructions.
 */
export const keyboard: TranslationOf<typeof english, "ms"> = {
  "keyboard.alt": "Alt",
  "keyboard.backspace": "Backspace",
  "keyboard.control": "Ctrl",
  "keyboard.delete": "Del",
  "keyboard.end": "End",
  "keyboard.enter": "Enter",
  "keyboard.escape": "Esc",
  "keyboard.home": "Home",
  "keyboard.meta": "Win",
  "keyboard.page_down": "PgDn",
  "keyboard.page_up": "PgUp",
  "keyboard.shift": "Shift",
  "keyboard.space": "Ruang",
  "keyboard.tab": "Tab",
};
