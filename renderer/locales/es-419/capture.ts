/*
 * Latin American Spanish wording for the quick message, from choosing a chat to writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {keys} and {chat} are filled in later; a chat called "Familia" turns "destination_named" into
 * "Enviar a Familia", with no article needed.
 */
export const capture: TranslationOf<typeof english, "es-419"> = {
  "capture.archived": "Este chat está archivado",
  "capture.destination": "Enviar a",
  "capture.destination_named": "Enviar a {chat}",
  "capture.label": "Mensaje rápido",
  "capture.no_matches": "No se encontraron chats",
  "capture.open_vesk": "Abrir Vesk",
  "capture.placeholder": "Escribe algo o presiona {keys} para elegir un chat",
  "capture.search": "Buscar chats",
  "capture.setup": "Termina de configurar Vesk y podrás escribirle desde cualquier app.",
};
