/*
 * Holds the Czech texts for the app icon, the theme, the time format and the layout of chats and
 * messages. Compact and regular share one label each, while the detail lines explain what they
 * mean for the chat list and for messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Some keys, such as `settings.appearance.chat_list`, are a text themselves and also the start of
 * longer keys. This works because the object is flat; nesting by dots would need one name to be
 * both a string and an object.
 */
export const appearance: TranslationOf<typeof english, "cs"> = {
  "settings.app_icon.dark": "Tmavá",
  "settings.app_icon.default": "Výchozí",
  "settings.app_icon.footbridge": "Lávka",
  "settings.app_icon.haystacks": "Kupky sena",
  "settings.app_icon.inverted": "Invertovaná",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "Ikona aplikace",
  "settings.app_icon.water_lilies": "Lekníny",
  "settings.appearance.chat_list": "Seznam chatů",
  "settings.appearance.chat_list.compact_detail": "Víc chatů na první pohled",
  "settings.appearance.chat_list.regular_detail": "S poslední zprávou",
  "settings.appearance.compact": "Kompaktní",
  "settings.appearance.hide_replies": "Skrývat odpovědi v chatu",
  "settings.appearance.hide_replies.always": "V každém chatu",
  "settings.appearance.hide_replies.groups": "Ve skupinách",
  "settings.appearance.hide_replies.never": "Nikdy",
  "settings.appearance.messages": "Zprávy",
  "settings.appearance.messages.compact_detail": "Jednoduché řádky na jedné straně",
  "settings.appearance.messages.regular_detail": "Bubliny na obou stranách",
  "settings.appearance.regular": "Standardní",
  "settings.appearance.theme": "Motiv",
  "settings.appearance.time_format": "Formát času",
  "settings.appearance.time_format.12_hour": "12hodinový",
  "settings.appearance.time_format.24_hour": "24hodinový",
};
