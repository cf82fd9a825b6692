/*
 * Covers the Romanian text for the application's own state: connection and update banners,
 * failures while opening or closing a session, a required update, and installation results.
 * Several server-related developer settings live here too, despite their settings prefix.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The session failures differ in what they ask of the reader, so their texts are not
 * interchangeable. auth_failed and profile_failed say that Vesk continues once the connection
 * returns, storage_failed asks for a check of free space and another try, and
 * secure_storage_failed asks for permission to be granted. Reload and restart are likewise
 * separate actions with separate labels, "Reîncarcă" and "Repornește".
 */
export const app: TranslationOf<typeof english, "ro"> = {
  "app.banner.offline": "Ești offline.",
  "app.banner.reload": "Reîncarcă",
  "app.banner.restart": "Repornește",
  "app.banner.unreachable": "Vesk nu poate fi contactat acum. Se încearcă din nou…",
  "app.banner.update": "O versiune nouă de Vesk este gata.",
  "app.session.auth_failed":
    "Vesk nu a putut verifica dacă ești în cont. Dacă ești offline, va continua imediat ce revine conexiunea.",
  "app.session.loading": "Se deschide Vesk",
  "app.session.outdated": "O versiune mai nouă de Vesk a folosit datele de pe acest dispozitiv.",
  "app.session.profile_failed":
    "Vesk nu a putut încărca contul tău. Dacă ești offline, va continua imediat ce revine conexiunea.",
  "app.session.reload": "Reîncarcă",
  "app.session.restart": "Repornește Vesk",
  "app.session.secure_storage_failed":
    "Vesk nu a putut accesa spațiul de stocare securizat în care se păstrează conectarea ta. Permite accesul dacă te întreabă computerul.",
  "app.session.services_failed": "Vesk nu a putut porni complet.",
  "app.session.sign_out_failed": "Vesk nu a putut încheia ieșirea din cont.",
  "app.session.storage_failed":
    "Vesk nu și-a putut deschide datele de pe acest dispozitiv. Verifică dacă există spațiu liber, apoi încearcă din nou.",
  "app.session.teardown_failed": "Vesk nu a putut închide ultima ta sesiune.",
  "app.session.unavailable": "În această versiune de Vesk nu se poate intra în cont.",
  "app.update_required.action": "Actualizează acum",
  "app.update_required.desc":
    "Această versiune de Vesk nu mai este acceptată. Actualizează și continuă de unde ai rămas.",
  "app.update_required.title": "E timpul pentru o actualizare",
  "install.done": "Vesk este instalat",
  "install.updated": "Vesk a fost actualizat la versiunea {version}",
  "settings.developer.active": "Se folosește {url}",
  "settings.developer.reset": "Resetează",
  "settings.developer.reset_failed": "Nu s-a putut reseta serverul. Încearcă din nou.",
  "settings.developer.restart": "Repornește Vesk",
};
