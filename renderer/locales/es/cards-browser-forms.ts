/*
 * Supplies the `es` text for a browser form shown in the app, from opening and refreshing it to
 * the ways it can end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * A form that failed to load, one that expired and one whose last step is unconfirmed are
 * different outcomes. The two unconfirmed messages avoid saying that the step failed; `uncertain`
 * also tells the person to close the form.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "es"> = {
  "browser.form.check_failed": "No se ha podido cargar el formulario. Inténtalo de nuevo.",
  "browser.form.close": "Cerrar el formulario",
  "browser.form.ended": "El formulario se ha cerrado",
  "browser.form.expired": "El formulario ha caducado",
  "browser.form.failed": "El formulario no se ha cargado. Prueba a actualizarlo.",
  "browser.form.invalid_code": "Revisa el código de verificación",
  "browser.form.open": "Abrir el formulario",
  "browser.form.outcome_unknown": "El último paso no se ha confirmado. Vesk debería comprobar la página.",
  "browser.form.refresh": "Actualizar el formulario",
  "browser.form.unavailable": "El formulario ya no está disponible",
  "browser.form.uncertain":
    "El último paso no se ha confirmado. Cierra el formulario y pide a Vesk que compruebe la página.",
  "browser.form.view_status": "Ver el estado",
};
