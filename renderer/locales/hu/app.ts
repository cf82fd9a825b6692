/*
 * Supplies the Hungarian text for the application's own state: connection and update banners,
 * failures while a session opens or closes, forced updates, installation and the developer server
 * setting. Each session failure has its own text because the way out differs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The auth_failed and profile_failed texts promise that work resumes once the connection returns,
 * so they fit only failures that are retried. The storage one tells the user to check free space,
 * and the secure storage one to allow access when the computer asks. A {version} of 2.4 ends the
 * install.updated line as "új verziója: 2.4".
 */
export const app: TranslationOf<typeof english, "hu"> = {
  "app.banner.offline": "Nincs internetkapcsolatod.",
  "app.banner.reload": "Újratöltés",
  "app.banner.restart": "Újraindítás",
  "app.banner.unreachable": "A Vesk most nem érhető el. Újrapróbálkozás…",
  "app.banner.update": "Elérhető a Vesk új verziója.",
  "app.session.auth_failed":
    "Nem sikerült ellenőrizni a bejelentkezésedet. Ha nincs internetkapcsolatod, a Vesk folytatja, amint újra lesz.",
  "app.session.loading": "A Vesk megnyitása",
  "app.session.outdated": "Az eszközön lévő adatokat a Vesk egy újabb verziója már használta.",
  "app.session.profile_failed":
    "Nem sikerült betölteni a fiókodat. Ha nincs internetkapcsolatod, a Vesk folytatja, amint újra lesz.",
  "app.session.reload": "Újratöltés",
  "app.session.restart": "A Vesk újraindítása",
  "app.session.secure_storage_failed":
    "Nem sikerült elérni a biztonságos tárolót, amely a bejelentkezésedet őrzi. Ha a számítógéped kérdezi, engedélyezd a hozzáférést.",
  "app.session.services_failed": "Nem sikerült teljesen elindítani a Vesket.",
  "app.session.sign_out_failed": "Nem sikerült befejezni a kijelentkezést.",
  "app.session.storage_failed":
    "Nem sikerült megnyitni a Vesk adatait ezen az eszközön. Nézd meg, van-e szabad hely, majd próbáld újra.",
  "app.session.teardown_failed": "Nem sikerült lezárni az előző munkamenetedet.",
  "app.session.unavailable": "A Vesk ezen verziójában nem lehet bejelentkezni.",
  "app.update_required.action": "Frissítés most",
  "app.update_required.desc":
    "A Vesk ezen verziója már nem támogatott. Frissítsd, és folytasd, ahol abbahagytad.",
  "app.update_required.title": "Ideje frissíteni",
  "install.done": "A Vesk telepítve van",
  "install.updated": "A Vesk frissült, új verziója: {version}",
  "settings.developer.active": "Használatban: {url}",
  "settings.developer.reset": "Alaphelyzet",
  "settings.developer.reset_failed": "Nem sikerült visszaállítani a szervert. Próbáld újra.",
  "settings.developer.restart": "A Vesk újraindítása",
};
