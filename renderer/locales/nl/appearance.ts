/*
 * Supplies the Dutch labels for the appearance settings: app symbol, theme, chat list, message
 * layout, reply visibility and time notation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * compact and regular are single labels, while chat_list and messages each add a detail text for
 * both, so the two words must suit either setting. hide_replies is phrased as keeping replies out
 * of the chat, which means always hides them in every chat and never leaves them visible;
 * rewording the title as showing replies would turn the three options around.
 */
export const appearance: TranslationOf<typeof english, "nl"> = {
  "settings.app_icon.dark": "Donker",
  "settings.app_icon.default": "Standaard",
  "settings.app_icon.footbridge": "Bruggetje",
  "settings.app_icon.haystacks": "Hooibergen",
  "settings.app_icon.inverted": "Omgekeerd",
  "settings.app_icon.parliament": "Parlement",
  "settings.app_icon.title": "Appsymbool",
  "settings.app_icon.water_lilies": "Waterlelies",
  "settings.appearance.chat_list": "Chatlijst",
  "settings.appearance.chat_list.compact_detail": "Meer chats in één oogopslag",
  "settings.appearance.chat_list.regular_detail": "Met het laatste bericht",
  "settings.appearance.compact": "Compact",
  "settings.appearance.hide_replies": "Antwoorden buiten de chat houden",
  "settings.appearance.hide_replies.always": "In elke chat",
  "settings.appearance.hide_replies.groups": "In groepen",
  "settings.appearance.hide_replies.never": "Nooit",
  "settings.appearance.messages": "Berichten",
  "settings.appearance.messages.compact_detail": "Gewone regels aan één kant",
  "settings.appearance.messages.regular_detail": "Tekstballonnen aan beide kanten",
  "settings.appearance.regular": "Normaal",
  "settings.appearance.theme": "Thema",
  "settings.appearance.time_format": "Tijdnotatie",
  "settings.appearance.time_format.12_hour": "12-uurs",
  "settings.appearance.time_format.24_hour": "24-uurs",
};
