/*
 * Latin American Spanish wording for what Vesk may use of a person in a chat: location,
 * connections, memory and wallet. It is plain data that feeds the merged es-419 table, with the
 * English catalogue used as a type only. That catalogue is imported under the name english because
 * this module exports its own access. Texts with braces are templates, and the names inside the
 * braces must stay as they are in English, since values are matched to them and not to the Spanish
 * words around them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Several keys mislead if read alone. "personalized" reads "Equilibrado" and belongs with
 * balanced_explanation, while "custom" and "customized" read "Personalizado".
 * "private_explanation" means only what is said in the chat, but the "private" texts of
 * memory_chooser mean everything, private matters included. "Desactivada" and "Pública" are
 * feminine to agree with "Memoria". Spanish plural rules have a many form, used for 1000000 for
 * instance, so chat_access.others carries it; a count of 1 gives "1 persona más" and 3 gives "3
 * personas más".
 */
export const access: TranslationOf<typeof english, "es-419"> = {
  "chat_access.others": {
    zero: "{count} personas más",
    one: "{count} persona más",
    many: "{count} personas más",
    other: "{count} personas más",
  },
  "chat_access.set_connections": "Elige qué puede usar Vesk",
  "contacts.title": "Contactos",
  "location.title": "Ubicación",
  "photos.title": "Fotos",
  "screen_time.title": "Tiempo en pantalla",
  "thread_settings.access.chat_only": "Solo el chat",
  "thread_settings.access.connected": "Completo",
  "thread_settings.access.connections.add_account": "Agregar otra cuenta",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk usa tu ubicación y, de lo que recuerda de ti, lo que está bien compartir.",
  "thread_settings.access.connections.connect_more": "Conectar más",
  "thread_settings.access.connections.count": "{enabled} de {total} en uso",
  "thread_settings.access.connections.customized_explanation": "Vesk usa lo que permitiste aquí.",
  "thread_settings.access.connections.description": "Elige qué usa Vesk de ti en este chat.",
  "thread_settings.access.connections.full_explanation":
    "Vesk usa tu ubicación, tus conexiones y todo lo que recuerda de ti.",
  "thread_settings.access.connections.group_question": "¿Qué puede usar Vesk de ti en {name}?",
  "thread_settings.access.connections.health_title": "Salud",
  "thread_settings.access.connections.memory_description": "Lo que Vesk recuerda de ti.",
  "thread_settings.access.connections.memory_title": "Memoria",
  "thread_settings.access.connections.people_question": "¿Qué puede usar Vesk de ti con {names}?",
  "thread_settings.access.connections.private_explanation": "Vesk usa solo lo que se dice en este chat.",
  "thread_settings.access.connections.title": "¿Qué puede usar Vesk de ti aquí?",
  "thread_settings.access.connections.wallet_boundary":
    "Las contraseñas y los números de tarjeta nunca aparecen en el chat.",
  "thread_settings.access.connections.wallet_description": "Elige qué puede usar Vesk en este chat.",
  "thread_settings.access.connections.wallet_none": "Nada",
  "thread_settings.access.custom": "Personalizado",
  "thread_settings.access.customized": "Personalizado",
  "thread_settings.access.memory_chooser.existing_access": "Como antes",
  "thread_settings.access.memory_chooser.off_description": "Vesk no usa nada de lo que recuerda.",
  "thread_settings.access.memory_chooser.off_title": "Desactivada",
  "thread_settings.access.memory_chooser.private_description": "Todo, incluso lo privado.",
  "thread_settings.access.memory_chooser.private_short_title": "Todo",
  "thread_settings.access.memory_chooser.private_title": "Contexto personal completo",
  "thread_settings.access.memory_chooser.public_description": "Lo que cualquiera puede saber.",
  "thread_settings.access.memory_chooser.public_short_title": "Pública",
  "thread_settings.access.memory_chooser.public_title": "Datos públicos",
  "thread_settings.access.memory_chooser.warning_description":
    "Todos aquí pueden leer las respuestas de Vesk.",
  "thread_settings.access.personalized": "Equilibrado",
  "thread_settings.access.title": "Qué puede usar Vesk",
};
