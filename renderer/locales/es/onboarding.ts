/*
 * Gathers the Spanish text for first-run setup: name, photo, notifications, passkey, saved
 * passwords, connected services, and bringing over what another assistant knows. Key prefixes vary
 * because steps for mail, finance and assistant import sit beside the onboarding ones, so a prefix
 * alone does not tell which table owns a string. The photo's load error, for instance, is in the
 * profile table, while its save error is here. Several messages separate a failed connection from
 * one that worked but is not ready yet, since the user has something different to do in each case.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * Counted entries are objects with one text per plural form. In connections.more, zero is a bare
 * "Más", while count 4 reads "4 más". In passwords.saved, zero reports that the data is already in
 * the vault instead of showing a 0, and one needs its own text because noun and participle both
 * change: "1 inicio de sesión guardado" against "3 inicios de sesión guardados". "Importadas" is
 * feminine plural to agree with "contraseñas". {sheet} takes the name of the sign-in method, and
 * the 10 MB limit is fixed text that must be kept in step with the real check.
 */
export const onboarding: TranslationOf<typeof english, "es"> = {
  "assistant_import.action.continue": "Continuar",
  "assistant_import.action.copy_again": "Copiar otra vez",
  "assistant_import.action.copy_prompt": "Copiar las instrucciones",
  "assistant_import.confirmation.description":
    "Pega las instrucciones en tu asistente. Lo que sabe de ti llegará a Vesk por sí solo.",
  "assistant_import.confirmation.title": "Copiado",
  "assistant_import.copied": "Copiado",
  "assistant_import.description":
    "Copia unas instrucciones para el asistente que has usado hasta ahora, y Vesk empezará con lo que ya sabe de ti.",
  "assistant_import.error.unavailable": "No se han podido copiar las instrucciones. Inténtalo de nuevo.",
  "assistant_import.status.expired": "Estas instrucciones han caducado. Copia unas nuevas.",
  "assistant_import.status.received": "Vesk ya te conoce",
  "assistant_import.title": "Trae lo que sabe tu asistente",
  "connectors.status.connected": "Conectado",
  "finance.accounts.error.pending": "Aún se está conectando. Aparecerá aquí en breve.",
  "gmail.accounts.main_thread_unavailable": "Vesk aún no está listo. Inténtalo de nuevo en un momento.",
  "gmail.connect.error": "No se ha podido conectar Gmail. Comprueba tu conexión e inténtalo de nuevo.",
  "gmail.onboarding.action.connect_gmail": "Conectar Gmail",
  "gmail.onboarding.action.connect_icloud": "Conectar iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Conectar Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk encuentra en él lo que necesitas, está al tanto de tus planes y prepara tus respuestas.",
  "gmail.onboarding.assistant_title": "Deja que Vesk te ayude con el correo",
  "gmail.onboarding.permissions":
    "Vesk aún no tiene permiso para buscar en tu correo. Vuelve a conectar Gmail y concédeselo.",
  "gmail.onboarding.refresh_error":
    "Gmail está conectado, pero tu cuenta aún no está lista. Inténtalo de nuevo.",
  "mail.connect.error": "No se ha podido conectar tu correo. Comprueba tu conexión e inténtalo de nuevo.",
  "mail.onboarding.refresh_error":
    "Tu correo está conectado, pero tu cuenta aún no está lista. Inténtalo de nuevo.",
  "onboarding.avatar.description": "Para que los demás sepan que eres tú.",
  "onboarding.avatar.error.save": "Tu foto no se ha guardado. Comprueba tu conexión e inténtalo de nuevo.",
  "onboarding.avatar.title": "Añade una foto",
  "onboarding.connections.calendar": "Vesk ve cuándo tienes tiempo libre y añade eventos",
  "onboarding.connections.connect_failed": "No se ha podido conectar. Inténtalo de nuevo.",
  "onboarding.connections.contacts": "Vesk recibe una copia de tus contactos y sabe a quién te refieres",
  "onboarding.connections.description":
    "Cuanto más vea Vesk, más podrá hacer. Puedes cambiarlo cuando quieras.",
  "onboarding.connections.files": "Vesk encuentra y lee tus documentos",
  "onboarding.connections.messages":
    "Vesk ve a quién escribes, encuentra lo que se dijo y envía mensajes por ti",
  "onboarding.connections.more": {
    zero: "Más",
    one: "{count} más",
    many: "{count} más",
    other: "{count} más",
  },
  "onboarding.connections.notes": "Vesk encuentra y añade notas",
  "onboarding.connections.reminders": "Vesk lee tus listas y las mantiene al día",
  "onboarding.connections.screen": "Vesk ve lo que estás viendo y te ayuda con ello",
  "onboarding.connections.skip": "Omitir",
  "onboarding.connections.title": "¿Qué puede usar Vesk?",
  "onboarding.error.complete": "Eso no ha funcionado. Inténtalo de nuevo.",
  "onboarding.error.load": "Vesk no ha podido abrir tu cuenta. Comprueba tu conexión e inténtalo de nuevo.",
  "onboarding.name.error.save": "Tu nombre no se ha guardado. Comprueba tu conexión e inténtalo de nuevo.",
  "onboarding.name.placeholder": "Tu nombre",
  "onboarding.name.title": "¿Cómo te llamamos?",
  "onboarding.next": "Siguiente",
  "onboarding.notifications.description":
    "Vesk te avisa cuando alguien te escribe y cuando ha terminado algo para ti.",
  "onboarding.notifications.title": "No te pierdas nada",
  "onboarding.notifications.turn_on": "Activar notificaciones",
  "onboarding.passkey.add_failed": "No se ha podido configurar {sheet}. Inténtalo de nuevo.",
  "onboarding.passkey.added": "Ya puedes usar {sheet}",
  "onboarding.passkey.enable": "Configurar {sheet}",
  "onboarding.passkey.title": "Inicia sesión sin código",
  "onboarding.passkey.use_sheet": "Con {sheet}, solo tú entras en tu cuenta.",
  "onboarding.passwords.failed": "Tus contraseñas no se han guardado. Inténtalo de nuevo.",
  "onboarding.passwords.from_chrome": "Vesk guarda en tu bóveda tus inicios de sesión de Chrome",
  "onboarding.passwords.from_export":
    "Vesk guarda en tu bóveda los inicios de sesión exportados de un navegador",
  "onboarding.passwords.imported": "Importadas",
  "onboarding.passwords.invalid":
    "Ese archivo no es de contraseñas. Elige una exportación CSV de hasta 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} credenciales guardadas. Vuelve a intentarlo para guardar las demás.",
    one: "{count} credencial de acceso guardada. Vuelve a intentarlo con el resto.",
    many: "{count} credenciales de acceso guardadas. Vuelve a intentarlo con el resto.",
    other: "{count} credenciales de acceso guardadas. Vuelve a intentarlo con el resto.",
  },
  "onboarding.passwords.saved": {
    zero: "Ya está en la bóveda",
    one: "{count} inicio de sesión guardado en la Bóveda",
    many: "{count} inicios de sesión guardados en la Bóveda",
    other: "{count} inicios de sesión guardados en la Bóveda",
  },
  "onboarding.progress": "Progreso",
};
