/*
 * Supplies the Latin American Spanish texts for confirming identity before account changes,
 * verifying a backup email, and importing passwords into the vault. An expired code and too many
 * wrong attempts both lead to requesting a new code, whereas a code that was not sent leads to a
 * retry.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The vault unlocking reason is a lowercase infinitive without a period, so it reads as the end of
 * a longer sentence; capitalising it or adding a period would break that.
 */
export const security: TranslationOf<typeof english, "es-419"> = {
  "account_security.confirm.message": "Este cambio afecta la forma en que inicias sesión.",
  "account_security.error.confirmation_unavailable":
    "Eso no funcionó aquí. Confirma que eres tú de otra manera.",
  "account_security.error.signed_out": "Se cerró tu sesión. Vuelve a iniciarla para continuar.",
  "account_security.needs_passkey":
    "Para esto se necesita una llave de acceso en este dispositivo. Si aún no tiene, agrega una.",
  "settings.backup_email.confirm.email": "Enviar un código a {email}",
  "settings.backup_email.confirm.title": "Confirma que eres tú",
  "settings.backup_email.confirm.unavailable":
    "En este dispositivo no hay forma de confirmar que eres tú. Inténtalo en otro en el que tengas la sesión iniciada.",
  "settings.backup_email.error.code_expired": "Ese código ya venció. Pide uno nuevo.",
  "settings.backup_email.error.invalid_email":
    "Eso no parece una dirección de correo. Revísala y vuelve a intentarlo.",
  "settings.backup_email.error.not_sent": "No se pudo enviar el código. Vuelve a intentarlo.",
  "settings.backup_email.error.too_many_attempts": "Demasiados códigos incorrectos. Pide uno nuevo.",
  "wallet.import.chrome_direct": "Importar contraseñas de Chrome",
  "wallet.import.chrome_permission":
    "Vesk lee las contraseñas que Chrome guarda en esta Mac. Tu Mac te pedirá permiso.",
  "wallet.lock.reason": "desbloquear tu bóveda",
};
