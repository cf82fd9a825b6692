/*
 * Provides the Hungarian text for the keyboard shortcut settings, from recording a new combination
 * through rejecting it to resetting one or all of them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * The two errors separate keys held by another application from keys that can't work across all
 * applications. `{send}` and `{line}` are filled independently, so Enter and Shift+Enter give
 * "Küldés: Enter, új sor: Shift+Enter".
 */
export const shortcuts: TranslationOf<typeof english, "hu"> = {
  "settings.shortcuts.error.taken": "A(z) {keys} egy másik alkalmazásé. Próbáld más billentyűkkel.",
  "settings.shortcuts.error.unsupported":
    "A(z) {keys} nem használható minden alkalmazásban. Próbáld más billentyűkkel.",
  "settings.shortcuts.group.sending": "Küldés",
  "settings.shortcuts.hint":
    "Válassz egy billentyűparancsot, és nyomd le az új billentyűket, vagy töröld a Backspace billentyűvel.",
  "settings.shortcuts.recording": "Nyomd le a billentyűket…",
  "settings.shortcuts.reset": "Visszaállítás alapbeállításra",
  "settings.shortcuts.reset_all": "Összes billentyűparancs visszaállítása",
  "settings.shortcuts.reset_done": "Billentyűparancsok visszaállítva",
  "settings.shortcuts.send": "Üzenet küldése",
  "settings.shortcuts.send_option": "Küldés: {send}, új sor: {line}",
  "settings.shortcuts.unassigned": "Nincs",
};
