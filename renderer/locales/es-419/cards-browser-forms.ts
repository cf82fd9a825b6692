/*
 * Latin American Spanish wording for a browser form shown in a chat: opening and refreshing it,
 * and the ways it can end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * "outcome_unknown" and "uncertain" share their first sentence but differ in what follows: the
 * former leaves the check to Vesk, the latter tells the user to close the form and ask for it.
 * Keep that difference when rewording either.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "es-419"> = {
  "browser.form.check_failed": "No se pudo cargar el formulario. Vuelve a intentarlo.",
  "browser.form.close": "Cerrar el formulario",
  "browser.form.ended": "El formulario se cerró",
  "browser.form.expired": "El formulario venció",
  "browser.form.failed": "El formulario no se cargó. Intenta actualizarlo.",
  "browser.form.invalid_code": "Revisa el código de verificación",
  "browser.form.open": "Abrir el formulario",
  "browser.form.outcome_unknown": "El último paso no se confirmó. Vesk debería revisar la página.",
  "browser.form.refresh": "Actualizar el formulario",
  "browser.form.unavailable": "El formulario ya no está disponible",
  "browser.form.uncertain":
    "El último paso no se confirmó. Cierra el formulario y pídele a Vesk que revise la página.",
  "browser.form.view_status": "Ver el estado",
};
