/*
 * Latin American Spanish wording for how Vesk looks: app icon, theme, density of chats and
 * messages, hidden replies and the clock. The strings join the flat es-419 table.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "es-419"> = {
  "settings.app_icon.dark": "Oscuro",
  "settings.app_icon.default": "Predeterminado",
  "settings.app_icon.footbridge": "Puente",
  "settings.app_icon.haystacks": "Almiares",
  "settings.app_icon.inverted": "Invertido",
  "settings.app_icon.parliament": "Parlamento",
  "settings.app_icon.title": "Ícono de la app",
  "settings.app_icon.water_lilies": "Nenúfares",
  "settings.appearance.chat_list": "Lista de chats",
  "settings.appearance.chat_list.compact_detail": "Más chats de un vistazo",
  "settings.appearance.chat_list.regular_detail": "Con el último mensaje",
  "settings.appearance.compact": "Compacto",
  "settings.appearance.hide_replies": "Dejar las respuestas fuera del chat",
  "settings.appearance.hide_replies.always": "En todos los chats",
  "settings.appearance.hide_replies.groups": "En los grupos",
  "settings.appearance.hide_replies.never": "Nunca",
  "settings.appearance.messages": "Mensajes",
  "settings.appearance.messages.compact_detail": "Líneas sencillas a un solo lado",
  "settings.appearance.messages.regular_detail": "Burbujas a ambos lados",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Formato de hora",
  "settings.appearance.time_format.12_hour": "12 horas",
  "settings.appearance.time_format.24_hour": "24 horas",
};
