/*
 * Carries the Romanian labels for the widget grid, its grouping and sorting menus, and the notices
 * shown when a widget is added to or removed from Acasă, plus two labels for exploring ideas.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Sort labels may state a direction: "Întâi cele mai noi" promises newest first, so it must change
 * if that order does. "Nume" and "Ultima actualizare" name just the field.
 */
export const widgets: TranslationOf<typeof english, "ro"> = {
  "ideas.explore.title": "Idei de explorat",
  "topic_info.explore": "Explorează",
  "widget.grid.empty": "Niciun widget încă. Cere-i lui Vesk, în orice conversație, să construiască unul.",
  "widget.grid.group.chat": "După conversație",
  "widget.grid.group.none": "Toate la un loc",
  "widget.grid.group.pinned": "Întâi cele fixate",
  "widget.grid.group_action": "Grupează widgeturile",
  "widget.grid.group_by": "Grupează",
  "widget.grid.loading": "Se încarcă widgeturile",
  "widget.grid.others": "Alte widgeturi",
  "widget.grid.pinned_documents": "Documente fixate",
  "widget.grid.sort.created": "Întâi cele mai noi",
  "widget.grid.sort.name": "Nume",
  "widget.grid.sort.updated": "Ultima actualizare",
  "widget.grid.sort_action": "Sortează widgeturile",
  "widget.grid.sort_by": "Sortează după",
  "widget.grid.title": "Widgeturi",
  "widget.home.added": "Adăugat în Acasă",
  "widget.home.failed": "Pagina Acasă nu s-a actualizat",
  "widget.home.removed": "Eliminat din Acasă",
};
