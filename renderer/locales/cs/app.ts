/*
 * Supplies the Czech texts for the app's own state: connection and update banners, failures while
 * a session opens or ends, required updates, installation and the developer server setting. The
 * key set is the English one, enforced by the type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The session failures give different advice, so keep each text with its key. `auth_failed` and
 * `profile_failed` say that Vesk carries on once the user is online, `storage_failed` asks for a
 * check of free space, and `secure_storage_failed` asks the user to allow access.
 * `install.updated` puts `{version}` last: 2.1 gives "Vesk je aktualizovaný na verzi 2.1".
 */
export const app: TranslationOf<typeof english, "cs"> = {
  "app.banner.offline": "Jste offline.",
  "app.banner.reload": "Načíst znovu",
  "app.banner.restart": "Restartovat",
  "app.banner.unreachable": "Vesk teď není dostupný. Zkoušíme to znovu…",
  "app.banner.update": "Nová verze Vesku je připravená.",
  "app.session.auth_failed":
    "Vesku se nepodařilo ověřit vaše přihlášení. Pokud jste offline, bude pokračovat, jakmile budete zase online.",
  "app.session.loading": "Otevírání Vesku",
  "app.session.outdated": "Data v tomto zařízení už používala novější verze Vesku.",
  "app.session.profile_failed":
    "Vesku se nepodařilo načíst váš účet. Pokud jste offline, bude pokračovat, jakmile budete zase online.",
  "app.session.reload": "Načíst znovu",
  "app.session.restart": "Restartovat Vesk",
  "app.session.secure_storage_failed":
    "Vesk se nedostal k zabezpečenému úložišti, ve kterém je vaše přihlášení. Pokud se počítač zeptá, povolte přístup.",
  "app.session.services_failed": "Vesku se nepodařilo dokončit spuštění.",
  "app.session.sign_out_failed": "Vesku se nepodařilo dokončit vaše odhlášení.",
  "app.session.storage_failed":
    "Vesku se nepodařilo otevřít data v tomto zařízení. Zkontrolujte, jestli máte volné místo, a zkuste to znovu.",
  "app.session.teardown_failed": "Vesku se nepodařilo ukončit vaši minulou relaci.",
  "app.session.unavailable": "V této verzi Vesku se nejde přihlásit.",
  "app.update_required.action": "Aktualizovat",
  "app.update_required.desc": "Tato verze Vesku už není podporovaná. Aktualizujte ji a můžete pokračovat.",
  "app.update_required.title": "Je čas na aktualizaci",
  "install.done": "Vesk je nainstalovaný",
  "install.updated": "Vesk je aktualizovaný na verzi {version}",
  "settings.developer.active": "Používá se {url}",
  "settings.developer.reset": "Obnovit",
  "settings.developer.reset_failed": "Původní server se nepodařilo obnovit. Zkuste to znovu.",
  "settings.developer.restart": "Restartovat Vesk",
};
