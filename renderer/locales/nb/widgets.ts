/*
 * Carries the Bokmål text for the widget grid, its grouping and sorting menus, and the messages
 * shown after a change to the home page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The sort and group entries describe the result instead of echoing the key: created becomes
 * "Nyeste først", which fixes the direction, and none becomes "Alle samlet". widget.home.failed
 * speaks of updating the home page, so it fits a failed addition as well as a failed removal.
 */
export const widgets: TranslationOf<typeof english, "nb"> = {
  "ideas.explore.title": "Ideer å utforske",
  "topic_info.explore": "Utforsk",
  "widget.grid.empty": "Ingen widgeter ennå. Be Vesk om å bygge en i en hvilken som helst chat.",
  "widget.grid.group.chat": "Etter chat",
  "widget.grid.group.none": "Alle samlet",
  "widget.grid.group.pinned": "Festede først",
  "widget.grid.group_action": "Grupper widgeter",
  "widget.grid.group_by": "Grupper",
  "widget.grid.loading": "Laster inn widgeter",
  "widget.grid.others": "Andre widgeter",
  "widget.grid.pinned_documents": "Festede dokumenter",
  "widget.grid.sort.created": "Nyeste først",
  "widget.grid.sort.name": "Navn",
  "widget.grid.sort.updated": "Sist oppdatert",
  "widget.grid.sort_action": "Sorter widgeter",
  "widget.grid.sort_by": "Sorter etter",
  "widget.grid.title": "Widgeter",
  "widget.home.added": "Lagt til på startsiden",
  "widget.home.failed": "Kunne ikke oppdatere startsiden",
  "widget.home.removed": "Fjernet fra startsiden",
};
