/*
 * Holds the Polish wording for the settings page where keyboard shortcuts are recorded, removed
 * and reset.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In send_option both key names come from the caller: send "Enter" and line "Shift+Enter" give
 * "Enter wysyła, Shift+Enter zaczyna nowy wiersz". The hint names Backspace as the key that clears
 * a shortcut, so it depends on how recording handles that key.
 */
export const shortcuts: TranslationOf<typeof english, "pl"> = {
  "settings.shortcuts.error.taken": "Skrótu {keys} używa inna aplikacja. Wybierz inne klawisze.",
  "settings.shortcuts.error.unsupported":
    "Skrót {keys} nie działa we wszystkich aplikacjach. Wybierz inne klawisze.",
  "settings.shortcuts.group.sending": "Wysyłanie",
  "settings.shortcuts.hint": "Wybierz skrót i naciśnij nowe klawisze albo Backspace, aby go usunąć.",
  "settings.shortcuts.recording": "Naciśnij klawisze…",
  "settings.shortcuts.reset": "Przywróć domyślny",
  "settings.shortcuts.reset_all": "Przywróć wszystkie domyślne skróty",
  "settings.shortcuts.reset_done": "Przywrócono domyślne skróty",
  "settings.shortcuts.send": "Wyślij wiadomość",
  "settings.shortcuts.send_option": "{send} wysyła, {line} zaczyna nowy wiersz",
  "settings.shortcuts.unassigned": "Brak",
};
