/*
 * Holds the Polish wording for the widget overview, with its grouping and sorting menus, and for
 * adding widgets to the home page or removing them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Some menu labels promise an order: sort.created says newest first, and group.pinned puts pinned
 * widgets at the front, so they hold only while the sorting does the same. The group.none label
 * means one undivided list.
 */
export const widgets: TranslationOf<typeof english, "pl"> = {
  "ideas.explore.title": "Pomysły do odkrycia",
  "topic_info.explore": "Odkrywaj",
  "widget.grid.empty": "Nie ma jeszcze widżetów. Poproś Vesk w dowolnym czacie, żeby jakiś zbudował.",
  "widget.grid.group.chat": "Według czatu",
  "widget.grid.group.none": "Wszystkie razem",
  "widget.grid.group.pinned": "Najpierw przypięte",
  "widget.grid.group_action": "Grupuj widżety",
  "widget.grid.group_by": "Grupuj",
  "widget.grid.loading": "Wczytywanie widżetów",
  "widget.grid.others": "Inne widżety",
  "widget.grid.pinned_documents": "Przypięte dokumenty",
  "widget.grid.sort.created": "Od najnowszych",
  "widget.grid.sort.name": "Nazwa",
  "widget.grid.sort.updated": "Ostatnio zaktualizowane",
  "widget.grid.sort_action": "Sortuj widżety",
  "widget.grid.sort_by": "Sortuj według",
  "widget.grid.title": "Widżety",
  "widget.home.added": "Dodano do strony głównej",
  "widget.home.failed": "Strona główna nie została zaktualizowana",
  "widget.home.removed": "Usunięto ze strony głównej",
};
