/*
 * Names the widget overview in Danish, with its grouping and sorting choices, and reports when a
 * widget is added to or removed from the home page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * In the grouping and sorting sets, the entries ending in _action are full commands ("Sorter
 * widgets"), while those ending in _by are shorter labels for the choices. group.none reads "Alle
 * samlet", meaning everything in one group.
 */
export const widgets: TranslationOf<typeof english, "da"> = {
  "ideas.explore.title": "Idéer at udforske",
  "topic_info.explore": "Udforsk",
  "widget.grid.empty": "Ingen widgets endnu. Bed Vesk om at bygge en i en hvilken som helst chat.",
  "widget.grid.group.chat": "Efter chat",
  "widget.grid.group.none": "Alle samlet",
  "widget.grid.group.pinned": "Fastgjorte først",
  "widget.grid.group_action": "Gruppér widgets",
  "widget.grid.group_by": "Gruppér",
  "widget.grid.loading": "Indlæser widgets",
  "widget.grid.others": "Andre widgets",
  "widget.grid.pinned_documents": "Fastgjorte dokumenter",
  "widget.grid.sort.created": "Nyeste først",
  "widget.grid.sort.name": "Navn",
  "widget.grid.sort.updated": "Sidst opdateret",
  "widget.grid.sort_action": "Sorter widgets",
  "widget.grid.sort_by": "Sorter efter",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Føjet til startsiden",
  "widget.home.failed": "Startsiden blev ikke opdateret",
  "widget.home.removed": "Fjernet fra startsiden",
};
