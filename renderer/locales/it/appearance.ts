/*
 * Supplies the Italian wording for the look of the app: icon, theme, chat list, message style,
 * hidden replies and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * A key can be both a label and the start of longer keys, as settings.appearance.chat_list is for
 * its compact_detail; this works because the table is flat, and nesting it would clash. Icon names
 * such as Scura and Invertita are feminine to agree with "icona", while Compatto is masculine.
 */
export const appearance: TranslationOf<typeof english, "it"> = {
  "settings.app_icon.dark": "Scura",
  "settings.app_icon.default": "Predefinita",
  "settings.app_icon.footbridge": "Ponticello",
  "settings.app_icon.haystacks": "Covoni",
  "settings.app_icon.inverted": "Invertita",
  "settings.app_icon.parliament": "Parlamento",
  "settings.app_icon.title": "Icona dell’app",
  "settings.app_icon.water_lilies": "Ninfee",
  "settings.appearance.chat_list": "Elenco delle chat",
  "settings.appearance.chat_list.compact_detail": "Più chat a colpo d’occhio",
  "settings.appearance.chat_list.regular_detail": "Con l’ultimo messaggio",
  "settings.appearance.compact": "Compatto",
  "settings.appearance.hide_replies": "Tieni le risposte fuori dalla chat",
  "settings.appearance.hide_replies.always": "In ogni chat",
  "settings.appearance.hide_replies.groups": "Nei gruppi",
  "settings.appearance.hide_replies.never": "Mai",
  "settings.appearance.messages": "Messaggi",
  "settings.appearance.messages.compact_detail": "Righe semplici da un solo lato",
  "settings.appearance.messages.regular_detail": "Fumetti da entrambi i lati",
  "settings.appearance.regular": "Normale",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Formato dell’ora",
  "settings.appearance.time_format.12_hour": "12 ore",
  "settings.appearance.time_format.24_hour": "24 ore",
};
