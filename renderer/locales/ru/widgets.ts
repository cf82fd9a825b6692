/*
 * Gives the Russian text for the widget grid: its grouping and sorting choices, its loading and
 * empty states, and the notices after a change to the home screen.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The group choices are phrased to follow "Группировать", as in "По чатам", while none becomes
 * "Все вместе" so the option still reads as a layout. The sort names describe the resulting order,
 * not the field name.
 */
export const widgets: TranslationOf<typeof english, "ru"> = {
  "ideas.explore.title": "Идеи на пробу",
  "topic_info.explore": "Обзор",
  "widget.grid.empty": "Виджетов пока нет. Попроси Vesk в любом чате создать виджет.",
  "widget.grid.group.chat": "По чатам",
  "widget.grid.group.none": "Все вместе",
  "widget.grid.group.pinned": "Сначала закреплённые",
  "widget.grid.group_action": "Группировать виджеты",
  "widget.grid.group_by": "Группировать",
  "widget.grid.loading": "Загрузка виджетов",
  "widget.grid.others": "Другие виджеты",
  "widget.grid.pinned_documents": "Закреплённые документы",
  "widget.grid.sort.created": "Сначала новые",
  "widget.grid.sort.name": "По названию",
  "widget.grid.sort.updated": "По дате обновления",
  "widget.grid.sort_action": "Сортировать виджеты",
  "widget.grid.sort_by": "Сортировать",
  "widget.grid.title": "Виджеты",
  "widget.home.added": "Добавлено на главную",
  "widget.home.failed": "Главная не обновлена",
  "widget.home.removed": "Убрано с главной",
};
