/*
 * Gives the Ukrainian labels for the look of the application: icon choice, theme, density of the
 * chat list and messages, hiding of replies, and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Ids are flat strings, which lets "settings.appearance.messages" hold a label while longer ids
 * start with it; a nested object could not do both. Icon adjectives are feminine to agree with
 * "іконка", and the hour formats masculine to agree with "формат". The hide_replies options answer
 * a negative question, so "Ніколи" means replies stay visible in chats.
 */
export const appearance: TranslationOf<typeof english, "uk"> = {
  "settings.app_icon.dark": "Темна",
  "settings.app_icon.default": "Стандартна",
  "settings.app_icon.footbridge": "Місток",
  "settings.app_icon.haystacks": "Стоги сіна",
  "settings.app_icon.inverted": "Інвертована",
  "settings.app_icon.parliament": "Парламент",
  "settings.app_icon.title": "Іконка застосунку",
  "settings.app_icon.water_lilies": "Водяні лілії",
  "settings.appearance.chat_list": "Список чатів",
  "settings.appearance.chat_list.compact_detail": "Більше чатів одразу",
  "settings.appearance.chat_list.regular_detail": "З останнім повідомленням",
  "settings.appearance.compact": "Компактний",
  "settings.appearance.hide_replies": "Не показувати відповідей у чаті",
  "settings.appearance.hide_replies.always": "У всіх чатах",
  "settings.appearance.hide_replies.groups": "У групах",
  "settings.appearance.hide_replies.never": "Ніколи",
  "settings.appearance.messages": "Повідомлення",
  "settings.appearance.messages.compact_detail": "Прості рядки з одного боку",
  "settings.appearance.messages.regular_detail": "Бульбашки з обох боків",
  "settings.appearance.regular": "Звичайний",
  "settings.appearance.theme": "Тема",
  "settings.appearance.time_format": "Формат часу",
  "settings.appearance.time_format.12_hour": "12-годинний",
  "settings.appearance.time_format.24_hour": "24-годинний",
};
