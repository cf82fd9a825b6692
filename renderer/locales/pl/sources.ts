/*
 * Holds the Polish wording for data on the user's Mac that can be made available, such as files,
 * notes, reminders, the screen and location, mainly to say which permission is needed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Names in Polish quotation marks are those of macOS permissions and should match the system's own
 * wording, or users won't find them. Screen recording also asks for a restart after consent.
 */
export const sources: TranslationOf<typeof english, "pl"> = {
  "desktop_sources.contacts.blocked": "Wymaga dostępu do Twoich kontaktów",
  "desktop_sources.files.blocked": "Wymaga dostępu do Twoich plików",
  "desktop_sources.files.name": "Pliki",
  "desktop_sources.messages.blocked": "Wymaga zgody „Pełny dostęp do dysku”",
  "desktop_sources.notes.blocked": "Wymaga zgody „Automatyzacja” dla Notatek",
  "desktop_sources.reminders.blocked": "Wymaga dostępu do Twoich przypomnień",
  "desktop_sources.screen.blocked": "Wymaga zgody „Nagrywanie ekranu”. Potem uruchom Vesk ponownie.",
  "desktop_sources.screen.name": "Ekran",
  "location.action.connect": "Udostępnij swoją lokalizację",
  "location.action.disconnect": "Przestań udostępniać swoją lokalizację",
  "location.status.blocked": "Wymaga włączonych Usług lokalizacji",
  "location.status.failed": "Nie udało się udostępnić Twojej lokalizacji",
  "location.status.off": "Żeby Vesk wiedział, gdzie jesteś",
  "location.status.sharing": "Udostępniana z tego Maca",
  "notes.title": "Notatki",
  "settings.sources.disconnect": "Odłącz: {name}",
  "settings.sources.more": "Więcej: {name}",
};
