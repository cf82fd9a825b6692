/*
 * Supplies the Latin American Spanish texts for setting up a new account: name, photo,
 * notifications, passkey, passwords and the sources the assistant may use. It also covers carrying
 * over what another assistant knows, by copying an instruction and pasting it there, and
 * connecting a mailbox. Failures are worded per step, and the mail texts separate a connection
 * that failed from one that worked while the account is not ready yet, because only the first
 * calls for checking the network.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * "Copiada" agrees with "la instrucción" and "Importadas" with "las contraseñas", so a change of
 * noun means changing them too. After a password import, zero newly saved logins reads "Ya está en
 * la bóveda", which reports that nothing was left to add instead of a bare 0. One reads "1 inicio
 * de sesión guardado en la Bóveda" and twelve "12 inicios de sesión guardados en la Bóveda".
 * {sheet} stands for the name of the sign-in method, so sentences avoid any article or adjective
 * that would depend on its gender. The CSV limit of 10 MB is fixed in the text.
 */
export const onboarding: TranslationOf<typeof english, "es-419"> = {
  "assistant_import.action.continue": "Continuar",
  "assistant_import.action.copy_again": "Copiar de nuevo",
  "assistant_import.action.copy_prompt": "Copiar instrucción",
  "assistant_import.confirmation.description":
    "Pega la instrucción en tu asistente. Lo que sabe de ti llegará solo a Vesk.",
  "assistant_import.confirmation.title": "Copiada",
  "assistant_import.copied": "Copiada",
  "assistant_import.description":
    "Copia una instrucción para el asistente que usabas hasta ahora y Vesk empezará con lo que sabe de ti.",
  "assistant_import.error.unavailable": "No se pudo copiar la instrucción. Vuelve a intentarlo.",
  "assistant_import.status.expired": "Esta instrucción ya venció. Copia una nueva.",
  "assistant_import.status.received": "Vesk ya te conoce mejor",
  "assistant_import.title": "Trae lo que sabe tu asistente",
  "connectors.status.connected": "Conectado",
  "finance.accounts.error.pending": "Todavía se está conectando. Pronto aparecerá aquí.",
  "gmail.accounts.main_thread_unavailable": "Vesk todavía no está listo. Vuelve a intentarlo en un momento.",
  "gmail.connect.error": "No se pudo conectar Gmail. Revisa tu conexión y vuelve a intentarlo.",
  "gmail.onboarding.action.connect_gmail": "Conectar Gmail",
  "gmail.onboarding.action.connect_icloud": "Conectar iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Conectar Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk encuentra ahí lo que necesitas, está al tanto de tus planes y redacta tus respuestas.",
  "gmail.onboarding.assistant_title": "Deja que Vesk te ayude con el correo",
  "gmail.onboarding.permissions":
    "Vesk todavía no tiene permiso para buscar en tu correo. Vuelve a conectar Gmail y dale permiso.",
  "gmail.onboarding.refresh_error":
    "Gmail está conectado, pero tu cuenta todavía no está lista. Vuelve a intentarlo.",
  "mail.connect.error": "No se pudo conectar tu buzón. Revisa tu conexión y vuelve a intentarlo.",
  "mail.onboarding.refresh_error":
    "Tu buzón está conectado, pero tu cuenta todavía no está lista. Vuelve a intentarlo.",
  "onboarding.avatar.description": "Para que la gente sepa que eres tú.",
  "onboarding.avatar.error.save": "Tu foto no se guardó. Revisa tu conexión y vuelve a intentarlo.",
  "onboarding.avatar.title": "Agrega una foto",
  "onboarding.connections.calendar": "Vesk ve cuándo tienes tiempo libre y agrega eventos",
  "onboarding.connections.connect_failed": "No se pudo conectar. Vuelve a intentarlo.",
  "onboarding.connections.contacts": "Vesk recibe una copia de tus contactos y sabe de quién hablas",
  "onboarding.connections.description":
    "Mientras más pueda ver Vesk, más podrá hacer. Puedes cambiarlo cuando quieras.",
  "onboarding.connections.files": "Vesk encuentra y lee tus documentos",
  "onboarding.connections.messages":
    "Vesk ve a quién le escribes, encuentra lo que se dijo y envía mensajes por ti",
  "onboarding.connections.more": {
    zero: "Más",
    one: "{count} más",
    many: "{count} más",
    other: "{count} más",
  },
  "onboarding.connections.notes": "Vesk encuentra y agrega notas",
  "onboarding.connections.reminders": "Vesk lee tus listas y las mantiene al día",
  "onboarding.connections.screen": "Vesk ve lo que estás viendo y te ayuda con eso",
  "onboarding.connections.skip": "Omitir",
  "onboarding.connections.title": "¿Qué puede usar Vesk?",
  "onboarding.error.complete": "Eso no funcionó. Vuelve a intentarlo.",
  "onboarding.error.load": "Vesk no pudo abrir tu cuenta. Revisa tu conexión y vuelve a intentarlo.",
  "onboarding.name.error.save": "Tu nombre no se guardó. Revisa tu conexión y vuelve a intentarlo.",
  "onboarding.name.placeholder": "Tu nombre",
  "onboarding.name.title": "¿Cómo te llamamos?",
  "onboarding.next": "Siguiente",
  "onboarding.notifications.description":
    "Vesk te avisa cuando alguien escribe y cuando termina algo que le pediste.",
  "onboarding.notifications.title": "No te pierdas de nada",
  "onboarding.notifications.turn_on": "Activar notificaciones",
  "onboarding.passkey.add_failed": "No se pudo configurar {sheet}. Vuelve a intentarlo.",
  "onboarding.passkey.added": "Ya configuraste {sheet}",
  "onboarding.passkey.enable": "Configurar {sheet}",
  "onboarding.passkey.title": "Inicia sesión sin código",
  "onboarding.passkey.use_sheet": "Con {sheet}, solo tú entras a tu cuenta.",
  "onboarding.passwords.failed": "Tus contraseñas no se guardaron. Vuelve a intentarlo.",
  "onboarding.passwords.from_chrome": "Vesk guarda en tu bóveda los inicios de sesión de Chrome",
  "onboarding.passwords.from_export":
    "Vesk guarda en tu bóveda los inicios de sesión exportados de un navegador",
  "onboarding.passwords.imported": "Importadas",
  "onboarding.passwords.invalid":
    "Ese no es un archivo de contraseñas. Elige una exportación CSV de hasta 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "Se guardaron {count} inicios de sesión. Inténtalo de nuevo para guardar el resto.",
    one: "{count} inicio de sesión guardado. Vuelve a intentarlo para guardar el resto.",
    many: "{count} inicios de sesión guardados. Vuelve a intentarlo para guardar el resto.",
    other: "{count} inicios de sesión guardados. Vuelve a intentarlo para guardar el resto.",
  },
  "onboarding.passwords.saved": {
    zero: "Ya está en la bóveda",
    one: "{count} inicio de sesión guardado en la Bóveda",
    many: "{count} inicios de sesión guardados en la Bóveda",
    other: "{count} inicios de sesión guardados en la Bóveda",
  },
  "onboarding.progress": "Progreso",
};
