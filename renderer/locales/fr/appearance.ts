/*
 * Provides the French labels for the appearance settings: app icon, theme, time format, list and
 * message density, and where replies are shown.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Dots in a key are ordinary characters, not nesting, which is why "settings.appearance.messages"
 * can hold a label while longer keys beginning with it hold details. "Compact" and "Standard" are
 * each defined once, while the detail lines are separate for the chat list and for messages
 * because the effect differs. The reply options complete their heading, so they should be reworded
 * together with it.
 */
export const appearance: TranslationOf<typeof english, "fr"> = {
  "settings.app_icon.dark": "Sombre",
  "settings.app_icon.default": "Par défaut",
  "settings.app_icon.footbridge": "Passerelle",
  "settings.app_icon.haystacks": "Meules",
  "settings.app_icon.inverted": "Inversé",
  "settings.app_icon.parliament": "Parlement",
  "settings.app_icon.title": "Icône de l’app",
  "settings.app_icon.water_lilies": "Nymphéas",
  "settings.appearance.chat_list": "Liste des discussions",
  "settings.appearance.chat_list.compact_detail": "Plus de discussions d’un coup d’œil",
  "settings.appearance.chat_list.regular_detail": "Avec le dernier message",
  "settings.appearance.compact": "Compact",
  "settings.appearance.hide_replies": "Garder les réponses hors de la discussion",
  "settings.appearance.hide_replies.always": "Dans toutes les discussions",
  "settings.appearance.hide_replies.groups": "Dans les groupes",
  "settings.appearance.hide_replies.never": "Jamais",
  "settings.appearance.messages": "Messages",
  "settings.appearance.messages.compact_detail": "Du texte simple, d’un seul côté",
  "settings.appearance.messages.regular_detail": "Des bulles des deux côtés",
  "settings.appearance.regular": "Standard",
  "settings.appearance.theme": "Thème",
  "settings.appearance.time_format": "Format de l’heure",
  "settings.appearance.time_format.12_hour": "12 heures",
  "settings.appearance.time_format.24_hour": "24 heures",
};
