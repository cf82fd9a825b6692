/*
 * Gives the Bulgarian wording for the widget grid, its grouping and sorting choices, and the
 * messages about the home screen. These are all fixed strings with no slots to fill.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Grouping and sorting each have a short label and a longer action phrase, so both need updating
 * together. The name „Начало“ is quoted in three messages and should stay the same in all of them.
 */
export const widgets: TranslationOf<typeof english, "bg"> = {
  "ideas.explore.title": "Идеи за разглеждане",
  "topic_info.explore": "Разглеждане",
  "widget.grid.empty": "Още няма уиджети. Помолете Vesk в който и да е чат да ви създаде уиджет.",
  "widget.grid.group.chat": "По чатове",
  "widget.grid.group.none": "Всички заедно",
  "widget.grid.group.pinned": "Първо закачените",
  "widget.grid.group_action": "Групиране на уиджетите",
  "widget.grid.group_by": "Групиране",
  "widget.grid.loading": "Уиджетите се зареждат",
  "widget.grid.others": "Други уиджети",
  "widget.grid.pinned_documents": "Закачени документи",
  "widget.grid.sort.created": "Първо най-новите",
  "widget.grid.sort.name": "Име",
  "widget.grid.sort.updated": "Последна промяна",
  "widget.grid.sort_action": "Подреждане на уиджетите",
  "widget.grid.sort_by": "Подреждане",
  "widget.grid.title": "Уиджети",
  "widget.home.added": "Добавено в „Начало“",
  "widget.home.failed": "„Начало“ не се обнови",
  "widget.home.removed": "Премахнато от „Начало“",
};
