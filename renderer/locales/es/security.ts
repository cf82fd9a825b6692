/*
 * Contains the Spanish text for confirming the user's identity before a sign-in change, by passkey
 * or by an emailed code, and for importing passwords from Chrome into the vault. The code errors
 * separate an expired code from too many wrong ones, though both tell the user to request a new
 * one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The lock reason, "desbloquear tu bóveda", is a fragment: it starts in lower case and has no full
 * stop, so it fits inside a longer sentence. Giving it a capital or a stop would break that
 * sentence. The import text tells the user in advance that the Mac will ask for permission.
 */
export const security: TranslationOf<typeof english, "es"> = {
  "account_security.confirm.message": "Este cambio afecta a tu forma de iniciar sesión.",
  "account_security.error.confirmation_unavailable":
    "Eso no ha funcionado aquí. Confirma que eres tú de otra manera.",
  "account_security.error.signed_out": "Tu sesión se ha cerrado. Vuelve a iniciarla para continuar.",
  "account_security.needs_passkey":
    "Para esto hace falta una llave de acceso en este dispositivo. Si aún no tiene, añade una.",
  "settings.backup_email.confirm.email": "Enviar un código a {email}",
  "settings.backup_email.confirm.title": "Confirma que eres tú",
  "settings.backup_email.confirm.unavailable":
    "En este dispositivo no hay forma de confirmar que eres tú. Prueba en otro en el que tengas la sesión iniciada.",
  "settings.backup_email.error.code_expired": "Ese código ha caducado. Pide uno nuevo.",
  "settings.backup_email.error.invalid_email":
    "Eso no parece una dirección de correo. Revísala e inténtalo de nuevo.",
  "settings.backup_email.error.not_sent": "No se ha podido enviar el código. Inténtalo de nuevo.",
  "settings.backup_email.error.too_many_attempts": "Demasiados códigos incorrectos. Pide uno nuevo.",
  "wallet.import.chrome_direct": "Importar contraseñas de Chrome",
  "wallet.import.chrome_permission":
    "Vesk lee las contraseñas que Chrome guarda en este Mac. Tu Mac te pedirá permiso.",
  "wallet.lock.reason": "desbloquear tu bóveda",
};
