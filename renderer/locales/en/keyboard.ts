import type { Catalogue } from "@/renderer/locales/catalogue";

/** What is printed on a PC's keys, as shortcuts name them. A Mac's have signs, apart from its space bar. */
export const keyboard = {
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
  "keyboard.space": "Space",
  "keyboard.tab": "Tab",
} as const satisfies Catalogue;
