/*
 * Polish labels for the look of the app: icon choices, theme, chat list and message density,
 * hidden replies and the time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Ids are flat strings, and the dots do not nest: "settings.appearance.chat_list" is itself a text
 * while "settings.appearance.chat_list.compact_detail" is another, which a nested object could not
 * express. Icon names that are adjectives are feminine to agree with "Ikona" (Ciemna, Domyślna),
 * whereas "Kompaktowy" and "Standardowy" are masculine, so a shared word for "default" would not
 * fit both groups.
 */
export const appearance: TranslationOf<typeof english, "pl"> = {
  "settings.app_icon.dark": "Ciemna",
  "settings.app_icon.default": "Domyślna",
  "settings.app_icon.footbridge": "Kładka",
  "settings.app_icon.haystacks": "Stogi siana",
  "settings.app_icon.inverted": "Odwrócona",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "Ikona aplikacji",
  "settings.app_icon.water_lilies": "Nenufary",
  "settings.appearance.chat_list": "Lista czatów",
  "settings.appearance.chat_list.compact_detail": "Więcej czatów na jeden rzut oka",
  "settings.appearance.chat_list.regular_detail": "Z ostatnią wiadomością",
  "settings.appearance.compact": "Kompaktowy",
  "settings.appearance.hide_replies": "Ukrywaj odpowiedzi w czacie",
  "settings.appearance.hide_replies.always": "W każdym czacie",
  "settings.appearance.hide_replies.groups": "W grupach",
  "settings.appearance.hide_replies.never": "Nigdy",
  "settings.appearance.messages": "Wiadomości",
  "settings.appearance.messages.compact_detail": "Zwykłe wiersze po jednej stronie",
  "settings.appearance.messages.regular_detail": "Dymki po obu stronach",
  "settings.appearance.regular": "Standardowy",
  "settings.appearance.theme": "Motyw",
  "settings.appearance.time_format": "Format godziny",
  "settings.appearance.time_format.12_hour": "12-godzinny",
  "settings.appearance.time_format.24_hour": "24-godzinny",
};
