import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "ru"> = {
  "settings.app_icon.dark": "Тёмный",
  "settings.app_icon.default": "Стандартный",
  "settings.app_icon.footbridge": "Мостик",
  "settings.app_icon.haystacks": "Стога",
  "settings.app_icon.inverted": "Инвертированный",
  "settings.app_icon.parliament": "Парламент",
  "settings.app_icon.title": "Значок приложения",
  "settings.app_icon.water_lilies": "Кувшинки",
  "settings.appearance.chat_list": "Список чатов",
  "settings.appearance.chat_list.compact_detail": "Больше чатов сразу",
  "settings.appearance.chat_list.regular_detail": "С последним сообщением",
  "settings.appearance.compact": "Компактный вид",
  "settings.appearance.hide_replies": "Убирать ответы из чата",
  "settings.appearance.hide_replies.always": "Во всех чатах",
  "settings.appearance.hide_replies.groups": "В группах",
  "settings.appearance.hide_replies.never": "Никогда",
  "settings.appearance.messages": "Сообщения",
  "settings.appearance.messages.compact_detail": "Простые строки с одной стороны",
  "settings.appearance.messages.regular_detail": "Пузыри с двух сторон",
  "settings.appearance.regular": "Обычный вид",
  "settings.appearance.theme": "Тема",
  "settings.appearance.time_format": "Формат времени",
  "settings.appearance.time_format.12_hour": "12-часовой",
  "settings.appearance.time_format.24_hour": "24-часовой",
};
