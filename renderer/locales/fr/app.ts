/*
 * Carries the French text shown around the app as a whole: connection and update banners, problems
 * while a session opens or closes, the required-update screen, installation notices and the
 * developer server setting. Failure messages say which step failed and, where the user can help,
 * what to try next.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Some labels repeat on purpose under different keys, such as "Actualiser" for both the banner and
 * the session screen, so each place can change without affecting the other. The slots take bare
 * values: version 2.1 gives "Vesk est passé à la version 2.1", so the caller must not add the word
 * "version" itself.
 */
export const app: TranslationOf<typeof english, "fr"> = {
  "app.banner.offline": "Tu es hors ligne.",
  "app.banner.reload": "Actualiser",
  "app.banner.restart": "Redémarrer",
  "app.banner.unreachable": "Vesk est injoignable pour le moment. Nouvelle tentative…",
  "app.banner.update": "Une nouvelle version de Vesk est prête.",
  "app.session.auth_failed":
    "Vesk n’a pas pu vérifier ta connexion à ton compte. Si tu es hors ligne, tout reprendra dès ton retour.",
  "app.session.loading": "Ouverture de Vesk",
  "app.session.outdated": "Une version plus récente de Vesk a utilisé les données de cet appareil.",
  "app.session.profile_failed":
    "Vesk n’a pas pu charger ton compte. Si tu es hors ligne, tout reprendra dès ton retour.",
  "app.session.reload": "Actualiser",
  "app.session.restart": "Redémarrer Vesk",
  "app.session.secure_storage_failed":
    "Vesk n’a pas pu accéder au stockage sécurisé qui garde ta connexion. Autorise l’accès si ton ordinateur te le demande.",
  "app.session.services_failed": "Vesk n’a pas pu finir de démarrer.",
  "app.session.sign_out_failed": "Vesk n’a pas pu terminer ta déconnexion.",
  "app.session.storage_failed":
    "Vesk n’a pas pu ouvrir ses données sur cet appareil. Vérifie qu’il reste de l’espace libre, puis réessaie.",
  "app.session.teardown_failed": "Vesk n’a pas pu fermer ta dernière session.",
  "app.session.unavailable": "Cette version de Vesk ne permet pas de se connecter à un compte.",
  "app.update_required.action": "Mettre à jour",
  "app.update_required.desc":
    "Cette version de Vesk n’est plus prise en charge. Mets-la à jour pour reprendre où tu en étais.",
  "app.update_required.title": "C’est l’heure de la mise à jour",
  "install.done": "Vesk est installé",
  "install.updated": "Vesk est passé à la version {version}",
  "settings.developer.active": "Serveur utilisé : {url}",
  "settings.developer.reset": "Réinitialiser",
  "settings.developer.reset_failed": "Impossible de réinitialiser le serveur. Réessaie.",
  "settings.developer.restart": "Redémarrer Vesk",
};
