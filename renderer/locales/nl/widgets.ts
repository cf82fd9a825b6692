/*
 * Supplies the Dutch wording for the widget grid, with its grouping and sorting choices, and for
 * adding widgets to the home page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * `widget.grid.group.none` labels the choice not to group, hence "Alles bij elkaar" (everything
 * together) and not a word for an empty grid; that case has its own text in `widget.grid.empty`.
 * The sort choice `created` is worded as its result, "Nieuwste eerst", so the text holds only
 * while that sort puts the newest first.
 */
export const widgets: TranslationOf<typeof english, "nl"> = {
  "ideas.explore.title": "Ideeën om te ontdekken",
  "topic_info.explore": "Ontdekken",
  "widget.grid.empty": "Nog geen widgets. Vraag Vesk in een chat om er een te bouwen.",
  "widget.grid.group.chat": "Per chat",
  "widget.grid.group.none": "Alles bij elkaar",
  "widget.grid.group.pinned": "Vastgemaakte eerst",
  "widget.grid.group_action": "Widgets groeperen",
  "widget.grid.group_by": "Groeperen",
  "widget.grid.loading": "Widgets worden geladen",
  "widget.grid.others": "Andere widgets",
  "widget.grid.pinned_documents": "Vastgemaakte documenten",
  "widget.grid.sort.created": "Nieuwste eerst",
  "widget.grid.sort.name": "Naam",
  "widget.grid.sort.updated": "Laatst bijgewerkt",
  "widget.grid.sort_action": "Widgets sorteren",
  "widget.grid.sort_by": "Sorteren op",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Toegevoegd aan startpagina",
  "widget.home.failed": "De startpagina is niet bijgewerkt",
  "widget.home.removed": "Verwijderd van startpagina",
};
