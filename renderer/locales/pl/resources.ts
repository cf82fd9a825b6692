/*
 * Holds the Polish wording for finding files in Google Drive and pages in Notion, and for reading
 * a document inside the app. Both pickers have texts for a missing connection, an empty result and
 * an error.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Three Drive texts explain a short list in different ways: empty means nothing was found,
 * incomplete that the search did not reach everything, and limited that the account shares only
 * certain files. Swapping them would mislead the user about whether a file exists.
 */
export const resources: TranslationOf<typeof english, "pl"> = {
  "connectors.picker.account": "Konto",
  "drive.files.connect_first": "Aby wybrać plik, połącz Google Drive w ustawieniach.",
  "drive.files.empty": "Nie znaleziono plików.",
  "drive.files.error": "Nie udało się wczytać Twoich plików.",
  "drive.files.find": "Szukaj",
  "drive.files.incomplete": "Google nie mogło przeszukać wszystkiego, więc może brakować plików.",
  "drive.files.limited": "Lista obejmuje tylko pliki, które to konto udostępnia Vesk.",
  "drive.files.more": "Pokaż więcej",
  "drive.files.search": "Szukaj w swoich plikach",
  "drive.files.type": "Typ",
  "notion.pages.connect_first": "Aby znaleźć stronę, połącz Notion w ustawieniach.",
  "notion.pages.empty": "Nie znaleziono stron.",
  "notion.pages.error": "Nie udało się wczytać Twoich stron.",
  "notion.pages.find": "Szukaj",
  "notion.pages.search": "Szukaj lub wklej link",
  "resources.viewer.connect_first":
    "Aby przeczytać to tutaj, połącz w ustawieniach konto, na którym jest ten dokument.",
  "resources.viewer.error": "Nie udało się otworzyć tego dokumentu.",
  "resources.viewer.no_text": "W tym dokumencie nie ma tekstu.",
  "resources.viewer.open": "Otwórz w {provider}",
  "resources.viewer.partial": "To tylko początek dokumentu.",
};
