/*
 * Provides the French text for a browser form shown as a card: opening, refreshing and closing it,
 * and the ways it can fail or end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two entries start with the same sentence about an unconfirmed last step but differ in who acts:
 * one says the assistant should check the page, the other tells the user to close the form and ask
 * for that check. Keep them distinct when rewording.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "fr"> = {
  "browser.form.check_failed": "Impossible de charger le formulaire. Réessaie.",
  "browser.form.close": "Fermer le formulaire",
  "browser.form.ended": "Le formulaire a été fermé",
  "browser.form.expired": "Le formulaire a expiré",
  "browser.form.failed": "Le formulaire ne s’est pas chargé. Essaie de l’actualiser.",
  "browser.form.invalid_code": "Contrôle le code de vérification",
  "browser.form.open": "Ouvrir le formulaire",
  "browser.form.outcome_unknown": "La dernière étape n’a pas été confirmée. Vesk devrait vérifier la page.",
  "browser.form.refresh": "Actualiser le formulaire",
  "browser.form.unavailable": "Le formulaire n’est plus disponible",
  "browser.form.uncertain":
    "La dernière étape n’a pas été confirmée. Ferme le formulaire et demande à Vesk de vérifier la page.",
  "browser.form.view_status": "Voir l’état",
};
