import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

export const widgets: TranslationOf<typeof english, "uk"> = {
  "ideas.explore.title": "Ідеї, які варто спробувати",
  "topic_info.explore": "Огляд",
  "widget.grid.empty": "Віджетів поки немає. Попроси Vesk у будь-якому чаті створити віджет.",
  "widget.grid.group.chat": "За чатами",
  "widget.grid.group.none": "Усі разом",
  "widget.grid.group.pinned": "Спершу закріплені",
  "widget.grid.group_action": "Групувати віджети",
  "widget.grid.group_by": "Групувати",
  "widget.grid.loading": "Завантаження віджетів",
  "widget.grid.others": "Інші віджети",
  "widget.grid.pinned_documents": "Закріплені документи",
  "widget.grid.sort.created": "Спершу найновіші",
  "widget.grid.sort.name": "Назва",
  "widget.grid.sort.updated": "Останнє оновлення",
  "widget.grid.sort_action": "Сортувати віджети",
  "widget.grid.sort_by": "Сортувати",
  "widget.grid.title": "Віджети",
  "widget.home.added": "Додано на головну",
  "widget.home.failed": "Головну не оновлено",
  "widget.home.removed": "Прибрано з головної",
};
