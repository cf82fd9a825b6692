/*
 * Contains the German texts for the widget overview, with its grouping and sorting choices, for
 * the results of home screen changes, and for discovering ideas.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The entry group.none is worded positively as "Alle zusammen", since it names a choice beside the
 * other groupings and not a missing value. In the empty text, "eins" is neuter to agree with
 * "Widget". The home.failed text says that the home screen was not updated without naming the
 * direction, so it fits both adding and removing.
 */
export const widgets: TranslationOf<typeof english, "de"> = {
  "ideas.explore.title": "Ideen zum Entdecken",
  "topic_info.explore": "Entdecken",
  "widget.grid.empty": "Noch keine Widgets. Bitte Vesk in einem beliebigen Chat, eins zu erstellen.",
  "widget.grid.group.chat": "Nach Chat",
  "widget.grid.group.none": "Alle zusammen",
  "widget.grid.group.pinned": "Angeheftete zuerst",
  "widget.grid.group_action": "Widgets gruppieren",
  "widget.grid.group_by": "Gruppieren",
  "widget.grid.loading": "Widgets werden geladen",
  "widget.grid.others": "Andere Widgets",
  "widget.grid.pinned_documents": "Angeheftete Dokumente",
  "widget.grid.sort.created": "Neueste zuerst",
  "widget.grid.sort.name": "Name",
  "widget.grid.sort.updated": "Zuletzt aktualisiert",
  "widget.grid.sort_action": "Widgets sortieren",
  "widget.grid.sort_by": "Sortieren nach",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Zur Startseite hinzugefügt",
  "widget.home.failed": "Die Startseite wurde nicht aktualisiert",
  "widget.home.removed": "Von der Startseite entfernt",
};
