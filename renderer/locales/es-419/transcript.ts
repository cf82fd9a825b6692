/*
 * Supplies the Latin American Spanish labels, announcements and error text for a chat's message
 * list, as one flat object typed against its English counterpart.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Hecho: " and "Por hacer: " end in a space because they are prefixes; trimming them would join
 * the colon to the following text.
 */
export const transcript: TranslationOf<typeof english, "es-419"> = {
  "chat.history.failed": "No se pudieron cargar los mensajes. Vuelve a intentarlo.",
  "chat.text.code": "Código",
  "chat.text.done": "Hecho: ",
  "chat.text.table": "Tabla",
  "chat.text.to_do": "Por hacer: ",
  "chat.transcript.announce.attachment": "{name} envió un archivo adjunto",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mensajes",
  "chat.transcript.open_latest": "Ir a los últimos mensajes",
  "chat.transcript.scroll_to_newest": "Desplazarse al mensaje más reciente",
  "chat.unsupported.title": "No se puede mostrar este mensaje",
};
