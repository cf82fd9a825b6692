/*
 * Provides the German texts for the state of the app as a whole: connection and update banners,
 * failures while a session opens or closes, the forced update and the server setting for
 * developers. Failures are split by cause, because the way out differs: sign-in and profile
 * problems may resolve once the device is online, whereas storage problems need free space or a
 * permission.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Keep the cause and the advice together when editing. auth_failed and profile_failed promise that
 * things continue once the user is online again, which would mislead in storage_failed, where the
 * advice is to free space and retry. Reload and restart are distinct actions with their own labels
 * in both the banner and the session group. The install and settings.developer keys live here too,
 * so a key's prefix does not tell which section file defines it.
 */
export const app: TranslationOf<typeof english, "de"> = {
  "app.banner.offline": "Du bist offline.",
  "app.banner.reload": "Neu laden",
  "app.banner.restart": "Neu starten",
  "app.banner.unreachable": "Vesk ist gerade nicht erreichbar. Neuer Versuch …",
  "app.banner.update": "Eine neue Version von Vesk ist bereit.",
  "app.session.auth_failed":
    "Vesk konnte deine Anmeldung nicht prüfen. Falls du offline bist, geht es weiter, sobald du wieder online bist.",
  "app.session.loading": "Vesk wird geöffnet",
  "app.session.outdated": "Eine neuere Version von Vesk hat die Daten auf diesem Gerät verwendet.",
  "app.session.profile_failed":
    "Vesk konnte dein Konto nicht laden. Falls du offline bist, geht es weiter, sobald du wieder online bist.",
  "app.session.reload": "Neu laden",
  "app.session.restart": "Vesk neu starten",
  "app.session.secure_storage_failed":
    "Vesk hat keinen Zugriff auf den sicheren Speicher mit deiner Anmeldung. Erlaube den Zugriff, wenn dein Computer danach fragt.",
  "app.session.services_failed": "Vesk konnte nicht vollständig starten.",
  "app.session.sign_out_failed": "Vesk konnte dich nicht vollständig abmelden.",
  "app.session.storage_failed":
    "Vesk konnte seine Daten auf diesem Gerät nicht öffnen. Prüfe, ob genug Speicherplatz frei ist, und versuch es dann noch einmal.",
  "app.session.teardown_failed": "Vesk konnte deine letzte Sitzung nicht schließen.",
  "app.session.unavailable": "In dieser Version von Vesk kannst du dich nicht anmelden.",
  "app.update_required.action": "Jetzt aktualisieren",
  "app.update_required.desc":
    "Diese Version von Vesk wird nicht mehr unterstützt. Aktualisiere sie, um da weiterzumachen, wo du aufgehört hast.",
  "app.update_required.title": "Zeit für ein Update",
  "install.done": "Vesk ist installiert",
  "install.updated": "Vesk ist auf Version {version} aktualisiert",
  "settings.developer.active": "Aktueller Server: {url}",
  "settings.developer.reset": "Zurücksetzen",
  "settings.developer.reset_failed": "Der Server konnte nicht zurückgesetzt werden. Versuch es noch einmal.",
  "settings.developer.restart": "Vesk neu starten",
};
