/*
 * Provides the Romanian labels for visual preferences: application icon, list and message density,
 * where replies appear, theme and clock format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys must stay flat strings: "settings.appearance.chat_list" is a message itself and also the
 * prefix of chat_list.compact_detail, so a nested object could not hold both as they stand.
 * "Întunecată", "Implicită" and "Inversată" are feminine to agree with "Pictograma". The clock
 * labels follow the Romanian number rule, 12 without "de" and 24 with it, so they cannot share one
 * template.
 */
export const appearance: TranslationOf<typeof english, "ro"> = {
  "settings.app_icon.dark": "Întunecată",
  "settings.app_icon.default": "Implicită",
  "settings.app_icon.footbridge": "Podețul",
  "settings.app_icon.haystacks": "Căpițele de fân",
  "settings.app_icon.inverted": "Inversată",
  "settings.app_icon.parliament": "Parlamentul",
  "settings.app_icon.title": "Pictograma aplicației",
  "settings.app_icon.water_lilies": "Nuferii",
  "settings.appearance.chat_list": "Lista de conversații",
  "settings.appearance.chat_list.compact_detail": "Mai multe conversații dintr-o privire",
  "settings.appearance.chat_list.regular_detail": "Cu ultimul mesaj",
  "settings.appearance.compact": "Compact",
  "settings.appearance.hide_replies": "Ține răspunsurile în afara conversației",
  "settings.appearance.hide_replies.always": "În orice conversație",
  "settings.appearance.hide_replies.groups": "În grupuri",
  "settings.appearance.hide_replies.never": "Niciodată",
  "settings.appearance.messages": "Mesaje",
  "settings.appearance.messages.compact_detail": "Rânduri simple, pe o singură parte",
  "settings.appearance.messages.regular_detail": "Baloane pe ambele părți",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Temă",
  "settings.appearance.time_format": "Formatul orei",
  "settings.appearance.time_format.12_hour": "12 ore",
  "settings.appearance.time_format.24_hour": "24 de ore",
};
