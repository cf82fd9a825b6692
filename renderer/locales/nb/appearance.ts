/*
 * Supplies the Norwegian Bokmål wording for the appearance settings, from the app icon to the
 * clock format. The object is plain data whose type is derived from the English one. Both imports
 * are type-only, so loading this module does not load the English catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "nb"> = {
  "settings.app_icon.dark": "Mørkt",
  "settings.app_icon.default": "Standard",
  "settings.app_icon.footbridge": "Gangbroen",
  "settings.app_icon.haystacks": "Høystakkene",
  "settings.app_icon.inverted": "Invertert",
  "settings.app_icon.parliament": "Parlamentet",
  "settings.app_icon.title": "Appsymbol",
  "settings.app_icon.water_lilies": "Vannliljene",
  "settings.appearance.chat_list": "Chatliste",
  "settings.appearance.chat_list.compact_detail": "Flere chatter på én gang",
  "settings.appearance.chat_list.regular_detail": "Med siste melding",
  "settings.appearance.compact": "Kompakt",
  "settings.appearance.hide_replies": "Hold svar utenfor chatten",
  "settings.appearance.hide_replies.always": "I alle chatter",
  "settings.appearance.hide_replies.groups": "I grupper",
  "settings.appearance.hide_replies.never": "Aldri",
  "settings.appearance.messages": "Meldinger",
  "settings.appearance.messages.compact_detail": "Enkle linjer på én side",
  "settings.appearance.messages.regular_detail": "Bobler på begge sider",
  "settings.appearance.regular": "Vanlig",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Tidsformat",
  "settings.appearance.time_format.12_hour": "12 timer",
  "settings.appearance.time_format.24_hour": "24 timer",
};
