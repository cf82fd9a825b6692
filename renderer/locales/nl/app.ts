/*
 * Gives the Dutch text for the app's own condition: connection banners, sessions that cannot start
 * or end, required updates, installation and the developer server setting. The app.session
 * messages name different failing steps, so a reader can tell an account that did not load from
 * local storage that did not open.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * auth_failed and profile_failed tell an offline reader that the app continues once the connection
 * returns, so neither asks for any action. secure_storage_failed and storage_failed do ask for
 * something: granting access, or checking for free space and trying again. The ellipsis in
 * unreachable follows its word without a space, as Dutch writes it.
 */
export const app: TranslationOf<typeof english, "nl"> = {
  "app.banner.offline": "Je bent offline.",
  "app.banner.reload": "Opnieuw laden",
  "app.banner.restart": "Opnieuw opstarten",
  "app.banner.unreachable": "Vesk is nu niet bereikbaar. We proberen het opnieuw…",
  "app.banner.update": "Er staat een nieuwe versie van Vesk klaar.",
  "app.session.auth_failed":
    "Vesk kon niet controleren of je bent ingelogd. Als je offline bent, gaat Vesk verder zodra je weer verbinding hebt.",
  "app.session.loading": "Vesk wordt geopend",
  "app.session.outdated": "Een nieuwere versie van Vesk heeft de gegevens op dit apparaat gebruikt.",
  "app.session.profile_failed":
    "Vesk kon je account niet laden. Als je offline bent, gaat Vesk verder zodra je weer verbinding hebt.",
  "app.session.reload": "Opnieuw laden",
  "app.session.restart": "Vesk opnieuw opstarten",
  "app.session.secure_storage_failed":
    "Vesk heeft geen toegang tot de beveiligde opslag met je inloggegevens. Geef toegang als je computer daarom vraagt.",
  "app.session.services_failed": "Vesk kon niet helemaal opstarten.",
  "app.session.sign_out_failed": "Vesk kon je niet helemaal uitloggen.",
  "app.session.storage_failed":
    "Vesk kon de gegevens op dit apparaat niet openen. Controleer of er ruimte vrij is en probeer het opnieuw.",
  "app.session.teardown_failed": "Vesk kon je vorige sessie niet afsluiten.",
  "app.session.unavailable": "Inloggen kan niet in deze versie van Vesk.",
  "app.update_required.action": "Nu bijwerken",
  "app.update_required.desc":
    "Deze versie van Vesk wordt niet meer ondersteund. Werk Vesk bij om verder te gaan waar je was gebleven.",
  "app.update_required.title": "Tijd voor een update",
  "install.done": "Vesk is geïnstalleerd",
  "install.updated": "Vesk is bijgewerkt naar versie {version}",
  "settings.developer.active": "In gebruik: {url}",
  "settings.developer.reset": "Terugzetten",
  "settings.developer.reset_failed": "De server kon niet worden teruggezet. Probeer het opnieuw.",
  "settings.developer.restart": "Vesk opnieuw opstarten",
};
