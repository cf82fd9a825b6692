/*
 * Holds the Bulgarian labels for choosing an app icon, a theme, a time format and the density of
 * chat lists and messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * The compact and regular names are shared wording, while the chat list and the messages each have
 * their own detail line beneath them. The hide_replies label is phrased negatively, so its options
 * complete it: "Никога" means replies do stay visible in the chat. Reword the label and the
 * options together or the choice flips its meaning. Icon names such as "Тъмна" are feminine to
 * agree with "икона".
 */
export const appearance: TranslationOf<typeof english, "bg"> = {
  "settings.app_icon.dark": "Тъмна",
  "settings.app_icon.default": "Стандартна",
  "settings.app_icon.footbridge": "Мостче",
  "settings.app_icon.haystacks": "Купи сено",
  "settings.app_icon.inverted": "Обърната",
  "settings.app_icon.parliament": "Парламент",
  "settings.app_icon.title": "Икона на приложението",
  "settings.app_icon.water_lilies": "Водни лилии",
  "settings.appearance.chat_list": "Списък с чатове",
  "settings.appearance.chat_list.compact_detail": "Повече чатове с един поглед",
  "settings.appearance.chat_list.regular_detail": "С последното съобщение",
  "settings.appearance.compact": "Сбито",
  "settings.appearance.hide_replies": "Отговорите да не се показват в чата",
  "settings.appearance.hide_replies.always": "Във всеки чат",
  "settings.appearance.hide_replies.groups": "В групите",
  "settings.appearance.hide_replies.never": "Никога",
  "settings.appearance.messages": "Съобщения",
  "settings.appearance.messages.compact_detail": "Прости редове от едната страна",
  "settings.appearance.messages.regular_detail": "Балончета от двете страни",
  "settings.appearance.regular": "Стандартно",
  "settings.appearance.theme": "Тема",
  "settings.appearance.time_format": "Формат на часа",
  "settings.appearance.time_format.12_hour": "12-часов",
  "settings.appearance.time_format.24_hour": "24-часов",
};
