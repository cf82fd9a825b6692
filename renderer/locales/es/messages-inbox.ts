/*
 * Carries the Spanish text for an inbox that shows conversations from the Messages app of macOS
 * beside the app's own chats. The strings cover switching the feature on, permission to send,
 * starting a text, and failures. Capitalised "Mensajes" is the name of the Apple app, while
 * lower-case "mensajes" means messages in general, so the capital carries meaning.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Two outcomes of sending must stay distinct. The not_sent text says the message did not go out
 * and invites a retry; the unknown text says it may have gone out already and asks the user to
 * clear the field and type it again, which guards against an accidental double send. The 4000 in
 * too_long is literal text and will not follow a change to the limit.
 */
export const messagesInbox: TranslationOf<typeof english, "es"> = {
  "messages_inbox.automation":
    "Vesk no tiene permiso para enviar con Mensajes. Puedes cambiarlo en Ajustes del Sistema.",
  "messages_inbox.connect": "Conecta Mensajes en los ajustes para ver estos chats.",
  "messages_inbox.conversation": "Conversación de Mensajes",
  "messages_inbox.draft_unavailable":
    "Lo que habías escrito aquí no se puede abrir, así que no se puede escribir en este chat.",
  "messages_inbox.enable": "La bandeja de Mensajes está desactivada. Puedes activarla en los ajustes.",
  "messages_inbox.experiments": "Experimentos",
  "messages_inbox.flag.description": "Tus mensajes de texto aparecen entre tus chats.",
  "messages_inbox.flag.title": "Bandeja de Mensajes",
  "messages_inbox.more_chats": "Más de Mensajes",
  "messages_inbox.new_chat": "Nuevo mensaje de texto",
  "messages_inbox.not_sent": "La app Mensajes no ha enviado esto. Inténtalo de nuevo.",
  "messages_inbox.recipient": "Número de teléfono o correo",
  "messages_inbox.recipient_hint": "De una sola persona. Un número del extranjero necesita su prefijo.",
  "messages_inbox.refresh_failed": "No se ha podido cargar lo último de la app Mensajes.",
  "messages_inbox.title": "Mensajes",
  "messages_inbox.too_long": "Es demasiado largo. Usa 4000 caracteres como máximo.",
  "messages_inbox.unknown":
    "Puede que esto ya se haya enviado. Para enviarlo otra vez, vacía el campo y escríbelo de nuevo.",
  "sharing.next": "Siguiente",
};
