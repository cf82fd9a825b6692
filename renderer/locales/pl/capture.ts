/*
 * Polish texts for the quick message window, from picking a chat to writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {keys} stands inside the placeholder sentence, so the shortcut must be passed as display text.
 * The colon before {chat} spares the chat name a case ending.
 */
export const capture: TranslationOf<typeof english, "pl"> = {
  "capture.archived": "Ten czat jest w archiwum",
  "capture.destination": "Wyślij do",
  "capture.destination_named": "Wyślij do: {chat}",
  "capture.label": "Szybka wiadomość",
  "capture.no_matches": "Nie znaleziono czatów",
  "capture.open_vesk": "Otwórz Vesk",
  "capture.placeholder": "Napisz coś albo naciśnij {keys}, aby wybrać czat",
  "capture.search": "Szukaj czatów",
  "capture.setup": "Dokończ konfigurację Vesk, a napiszesz do niego z dowolnej aplikacji.",
};
