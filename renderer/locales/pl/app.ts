/*
 * Contains the Polish texts for the app's overall state: connection and update banners, start-up
 * and session failures, the forced update screen and install results. It also carries a few
 * developer server texts, although their ids start with "settings". It is static data that pl.ts
 * merges with the other areas.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The `auth_failed` and `profile_failed` texts promise that the app carries on once the connection
 * returns, so they suit only states that resume without user action. `storage_failed` instead asks
 * the user to check free space and retry, and `secure_storage_failed` asks them to allow access.
 * Reload and restart are different actions with different wording.
 */
export const app: TranslationOf<typeof english, "pl"> = {
  "app.banner.offline": "Jesteś offline.",
  "app.banner.reload": "Odśwież",
  "app.banner.restart": "Uruchom ponownie",
  "app.banner.unreachable": "Vesk jest teraz nieosiągalny. Kolejna próba…",
  "app.banner.update": "Nowa wersja Vesk jest gotowa.",
  "app.session.auth_failed":
    "Nie udało się sprawdzić Twojego logowania. Jeśli jesteś offline, Vesk ruszy dalej, gdy tylko wróci połączenie.",
  "app.session.loading": "Otwieranie Vesk",
  "app.session.outdated": "Z danych na tym urządzeniu korzystała już nowsza wersja Vesk.",
  "app.session.profile_failed":
    "Nie udało się wczytać Twojego konta. Jeśli jesteś offline, Vesk ruszy dalej, gdy tylko wróci połączenie.",
  "app.session.reload": "Odśwież",
  "app.session.restart": "Uruchom Vesk ponownie",
  "app.session.secure_storage_failed":
    "Vesk nie mógł dostać się do bezpiecznego magazynu z Twoimi danymi logowania. Zezwól na dostęp, jeśli komputer o to zapyta.",
  "app.session.services_failed": "Vesk nie mógł dokończyć uruchamiania.",
  "app.session.sign_out_failed": "Nie udało się dokończyć wylogowania.",
  "app.session.storage_failed":
    "Vesk nie mógł otworzyć swoich danych na tym urządzeniu. Sprawdź, czy jest wolne miejsce, i spróbuj ponownie.",
  "app.session.teardown_failed": "Nie udało się zamknąć Twojej ostatniej sesji.",
  "app.session.unavailable": "W tej wersji Vesk nie można się zalogować.",
  "app.update_required.action": "Zaktualizuj teraz",
  "app.update_required.desc":
    "Ta wersja Vesk nie jest już obsługiwana. Zaktualizuj ją, aby wrócić do przerwanych spraw.",
  "app.update_required.title": "Czas na aktualizację",
  "install.done": "Zainstalowano Vesk",
  "install.updated": "Zaktualizowano Vesk do wersji {version}",
  "settings.developer.active": "Używany adres: {url}",
  "settings.developer.reset": "Resetuj",
  "settings.developer.reset_failed": "Nie udało się zresetować serwera. Spróbuj ponownie.",
  "settings.developer.restart": "Uruchom Vesk ponownie",
};
