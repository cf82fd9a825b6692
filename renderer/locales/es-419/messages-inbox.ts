/*
 * Supplies the Latin American Spanish texts for showing and sending messages from the Mac's
 * Mensajes app alongside the user's chats. They cover turning the inbox on, granting permission,
 * starting a conversation and failed sends.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * A send that failed and a send with an unknown result need different advice. The first says to
 * try again; the second warns that the message may already be out and asks the user to clear the
 * field and retype it, since a plain retry could deliver it twice. The 4,000 character limit is
 * fixed in the text. "Mensajes" is capitalised where it names the app and lowercase where it means
 * messages.
 */
export const messagesInbox: TranslationOf<typeof english, "es-419"> = {
  "messages_inbox.automation":
    "Vesk no tiene permiso para enviar con Mensajes. Puedes cambiarlo en Configuración del Sistema.",
  "messages_inbox.connect": "Conecta Mensajes en la configuración para ver estos chats.",
  "messages_inbox.conversation": "Conversación de Mensajes",
  "messages_inbox.draft_unavailable":
    "No se puede abrir lo que habías escrito aquí, así que la escritura está desactivada en este chat.",
  "messages_inbox.enable":
    "La bandeja de entrada de Mensajes está desactivada. Puedes activarla en la configuración.",
  "messages_inbox.experiments": "Experimentos",
  "messages_inbox.flag.description": "Tus mensajes de texto aparecen entre tus chats.",
  "messages_inbox.flag.title": "Bandeja de entrada de Mensajes",
  "messages_inbox.more_chats": "Más de Mensajes",
  "messages_inbox.new_chat": "Nuevo mensaje de texto",
  "messages_inbox.not_sent": "La app Mensajes no envió esto. Vuelve a intentarlo.",
  "messages_inbox.recipient": "Número de teléfono o correo",
  "messages_inbox.recipient_hint":
    "De una sola persona. Un número del extranjero necesita su código de país.",
  "messages_inbox.refresh_failed": "No se pudo cargar lo más reciente de la app Mensajes.",
  "messages_inbox.title": "Mensajes",
  "messages_inbox.too_long": "Es demasiado largo. Usa hasta 4,000 caracteres.",
  "messages_inbox.unknown":
    "Es posible que esto ya se haya enviado. Para enviarlo otra vez, borra el campo y escríbelo de nuevo.",
  "sharing.next": "Siguiente",
};
