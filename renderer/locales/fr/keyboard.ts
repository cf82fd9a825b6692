import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { keyboard as english } from "@/renderer/locales/en/keyboard";

export const keyboard: TranslationOf<typeof english, "fr"> = {
  "keyboard.alt": "Alt",
  "keyboard.backspace": "Retour arrière",
  "keyboard.control": "Ctrl",
  "keyboard.delete": "Suppr",
  "keyboard.end": "Fin",
  "keyboard.enter": "Entrée",
  "keyboard.escape": "Échap",
  "keyboard.home": "Origine",
  "keyboard.meta": "Win",
  "keyboard.page_down": "Pg suiv",
  "keyboard.page_up": "Pg préc",
  "keyboard.shift": "Maj",
  "keyboard.space": "Espace",
  "keyboard.tab": "Tab",
};
