/*
 * Labels the keyboard shortcut settings in Danish, including recording new keys, conflicts and
 * resetting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {keys}, {send} and {line} receive key names. With Enter and Shift+Enter, send_option reads
 * "Enter sender, Shift+Enter begynder en ny linje", so swapping the two slots would reverse the
 * meaning.
 */
export const shortcuts: TranslationOf<typeof english, "da"> = {
  "settings.shortcuts.error.taken": "En anden app bruger {keys}. Prøv andre taster.",
  "settings.shortcuts.error.unsupported": "{keys} kan ikke bruges i alle apps. Prøv andre taster.",
  "settings.shortcuts.group.sending": "Afsendelse",
  "settings.shortcuts.hint": "Vælg en genvej, og tryk på nye taster, eller på Backspace for at fjerne den.",
  "settings.shortcuts.recording": "Tryk på taster…",
  "settings.shortcuts.reset": "Gendan standard",
  "settings.shortcuts.reset_all": "Nulstil alle genveje",
  "settings.shortcuts.reset_done": "Genvejene er nulstillet",
  "settings.shortcuts.send": "Send besked",
  "settings.shortcuts.send_option": "{send} sender, {line} begynder en ny linje",
  "settings.shortcuts.unassigned": "Ingen",
};
