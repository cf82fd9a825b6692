/*
 * Holds the French text for the widget grid, its grouping and sorting menus, and the notices shown
 * when a widget is put on or taken off the home page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The two explore labels at the top sit here although their keys lack the widget prefix, so a
 * search by prefix misses them. Text addressed to the user takes the "tu" form, as in "Demande à
 * Vesk".
 */
export const widgets: TranslationOf<typeof english, "fr"> = {
  "ideas.explore.title": "Idées à explorer",
  "topic_info.explore": "Explorer",
  "widget.grid.empty":
    "Aucun widget pour l’instant. Demande à Vesk d’en créer un, dans n’importe quelle discussion.",
  "widget.grid.group.chat": "Par discussion",
  "widget.grid.group.none": "Tous ensemble",
  "widget.grid.group.pinned": "Épinglés d’abord",
  "widget.grid.group_action": "Regrouper les widgets",
  "widget.grid.group_by": "Regrouper",
  "widget.grid.loading": "Chargement des widgets",
  "widget.grid.others": "Autres widgets",
  "widget.grid.pinned_documents": "Documents épinglés",
  "widget.grid.sort.created": "Plus récents d’abord",
  "widget.grid.sort.name": "Nom",
  "widget.grid.sort.updated": "Dernière mise à jour",
  "widget.grid.sort_action": "Trier les widgets",
  "widget.grid.sort_by": "Trier par",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Ajouté à l’accueil",
  "widget.home.failed": "L’accueil n’a pas été mis à jour",
  "widget.home.removed": "Retiré de l’accueil",
};
