/*
 * Contains the German labels for the look of the app: icon, theme, density of chat list and
 * messages, hidden replies and time format. The object is static and is merged with the other
 * sections by de.ts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * The keys must stay flat strings. "settings.appearance.chat_list" has a text of its own and is
 * also the prefix of "settings.appearance.chat_list.compact_detail", so splitting at the dots
 * would need one node to be both text and object. The labels compact and regular are worded
 * neutrally, since chat_list and messages each add their own detail line for the two densities.
 */
export const appearance: TranslationOf<typeof english, "de"> = {
  "settings.app_icon.dark": "Dunkel",
  "settings.app_icon.default": "Standard",
  "settings.app_icon.footbridge": "Japanische Brücke",
  "settings.app_icon.haystacks": "Heuhaufen",
  "settings.app_icon.inverted": "Invertiert",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "App-Symbol",
  "settings.app_icon.water_lilies": "Seerosen",
  "settings.appearance.chat_list": "Chatliste",
  "settings.appearance.chat_list.compact_detail": "Mehr Chats auf einen Blick",
  "settings.appearance.chat_list.regular_detail": "Mit der neuesten Nachricht",
  "settings.appearance.compact": "Kompakt",
  "settings.appearance.hide_replies": "Antworten aus dem Chat heraushalten",
  "settings.appearance.hide_replies.always": "In jedem Chat",
  "settings.appearance.hide_replies.groups": "In Gruppen",
  "settings.appearance.hide_replies.never": "Nie",
  "settings.appearance.messages": "Nachrichten",
  "settings.appearance.messages.compact_detail": "Schlichte Zeilen auf einer Seite",
  "settings.appearance.messages.regular_detail": "Sprechblasen auf beiden Seiten",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Design",
  "settings.appearance.time_format": "Zeitformat",
  "settings.appearance.time_format.12_hour": "12 Stunden",
  "settings.appearance.time_format.24_hour": "24 Stunden",
};
