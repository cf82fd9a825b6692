/*
 * Provides the Czech texts for sending a quick message from any app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * `{chat}` follows the noun "chatu", which carries the case, so a chat's name is inserted
 * unchanged. `{keys}` stands for the shortcut to press.
 */
export const capture: TranslationOf<typeof english, "cs"> = {
  "capture.archived": "Tento chat je v archivu",
  "capture.destination": "Odeslat do",
  "capture.destination_named": "Odeslat do chatu {chat}",
  "capture.label": "Rychlá zpráva",
  "capture.no_matches": "Žádné chaty se nenašly",
  "capture.open_vesk": "Otevřít Vesk",
  "capture.placeholder": "Napište něco, nebo stiskněte {keys} a vyberte chat",
  "capture.search": "Hledat v chatech",
  "capture.setup": "Dokončete nastavení Vesku a budete mu moct psát z libovolné aplikace.",
};
