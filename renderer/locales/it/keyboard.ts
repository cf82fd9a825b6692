/*
 * Names keyboard keys as Italian Windows keyboards and their users commonly do.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { keyboard as english } from "@/renderer/locales/en/keyboard";

/**
 * Delete is Canc and Shift is Maiusc, as printed on Italian keys; Win names the meta key of a
 * Windows keyboard, not Command.
 */
export const keyboard: TranslationOf<typeof english, "it"> = {
  "keyboard.alt": "Alt",
  "keyboard.backspace": "Backspace",
  "keyboard.control": "Ctrl",
  "keyboard.delete": "Canc",
  "keyboard.end": "Fine",
  "keyboard.enter": "Invio",
  "keyboard.escape": "Esc",
  "keyboard.home": "Home",
  "keyboard.meta": "Win",
  "keyboard.page_down": "Pag giù",
  "keyboard.page_up": "Pag su",
  "keyboard.shift": "Maiusc",
  "keyboard.space": "Spazio",
  "keyboard.tab": "Tab",
};
