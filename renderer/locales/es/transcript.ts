/*
 * Holds the Spanish text for the message history, including its labels, its spoken-style
 * announcements and its plain-text markers for tables, code and tasks.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do markers end in a space on purpose: "Hecho: " followed by "Comprar pan" reads
 * "Hecho: Comprar pan". Trimming them would run the words together.
 */
export const transcript: TranslationOf<typeof english, "es"> = {
  "chat.history.failed": "No se han podido cargar los mensajes. Inténtalo de nuevo.",
  "chat.text.code": "Código",
  "chat.text.done": "Hecho: ",
  "chat.text.table": "Tabla",
  "chat.text.to_do": "Por hacer: ",
  "chat.transcript.announce.attachment": "{name} ha enviado un adjunto",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mensajes",
  "chat.transcript.open_latest": "Ir a los últimos mensajes",
  "chat.transcript.scroll_to_newest": "Ir al mensaje más reciente",
  "chat.unsupported.title": "Este mensaje no se puede mostrar",
};
