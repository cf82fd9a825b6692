import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "sv"> = {
  "settings.app_icon.dark": "Mörk",
  "settings.app_icon.default": "Standard",
  "settings.app_icon.footbridge": "Gångbro",
  "settings.app_icon.haystacks": "Höstackar",
  "settings.app_icon.inverted": "Inverterad",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "Appsymbol",
  "settings.app_icon.water_lilies": "Näckrosor",
  "settings.appearance.chat_list": "Chattlista",
  "settings.appearance.chat_list.compact_detail": "Fler chattar på en gång",
  "settings.appearance.chat_list.regular_detail": "Med det senaste meddelandet",
  "settings.appearance.compact": "Kompakt",
  "settings.appearance.hide_replies": "Håll svar utanför chatten",
  "settings.appearance.hide_replies.always": "I alla chattar",
  "settings.appearance.hide_replies.groups": "I grupper",
  "settings.appearance.hide_replies.never": "Aldrig",
  "settings.appearance.messages": "Meddelanden",
  "settings.appearance.messages.compact_detail": "Enkla rader på ena sidan",
  "settings.appearance.messages.regular_detail": "Bubblor på båda sidor",
  "settings.appearance.regular": "Vanlig",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Tidsformat",
  "settings.appearance.time_format.12_hour": "12 timmar",
  "settings.appearance.time_format.24_hour": "24 timmar",
};
