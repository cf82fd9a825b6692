/*
 * Names the Hungarian choices for the app icon, theme, list density, message layout, reply
 * placement and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys such as settings.appearance.chat_list hold text and are also the prefix of longer keys, so
 * the table has to stay flat: as a nested object, one entry could not be both a string and a
 * parent. The compact and regular labels exist once, while chat_list and messages each add their
 * own detail line, so a changed label must suit both.
 */
export const appearance: TranslationOf<typeof english, "hu"> = {
  "settings.app_icon.dark": "Sötét",
  "settings.app_icon.default": "Alapértelmezett",
  "settings.app_icon.footbridge": "Gyaloghíd",
  "settings.app_icon.haystacks": "Szénaboglyák",
  "settings.app_icon.inverted": "Invertált",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "Az alkalmazás ikonja",
  "settings.app_icon.water_lilies": "Tavirózsák",
  "settings.appearance.chat_list": "Csevegéslista",
  "settings.appearance.chat_list.compact_detail": "Több csevegés egyszerre",
  "settings.appearance.chat_list.regular_detail": "A legutóbbi üzenettel",
  "settings.appearance.compact": "Tömör",
  "settings.appearance.hide_replies": "Válaszok a csevegésen kívül",
  "settings.appearance.hide_replies.always": "Minden csevegésben",
  "settings.appearance.hide_replies.groups": "Csoportokban",
  "settings.appearance.hide_replies.never": "Soha",
  "settings.appearance.messages": "Üzenetek",
  "settings.appearance.messages.compact_detail": "Egyszerű sorok egy oldalon",
  "settings.appearance.messages.regular_detail": "Buborékok két oldalon",
  "settings.appearance.regular": "Normál",
  "settings.appearance.theme": "Téma",
  "settings.appearance.time_format": "Időformátum",
  "settings.appearance.time_format.12_hour": "12 órás",
  "settings.appearance.time_format.24_hour": "24 órás",
};
