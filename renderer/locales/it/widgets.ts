/*
 * Provides the Italian text for the widget grid, with its grouping and sorting choices, and for
 * the notices shown when a widget is added to or removed from the Home.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The sort label for `created` promises a direction, newest first, so an ascending order would
 * contradict it. `widget.grid.group.none` is worded as "all together" because it stands for no
 * grouping, not for an empty group. "Aggiunto" and "Rimosso" agree with the masculine "widget",
 * while "aggiornata" agrees with "La Home".
 */
export const widgets: TranslationOf<typeof english, "it"> = {
  "ideas.explore.title": "Idee da esplorare",
  "topic_info.explore": "Esplora",
  "widget.grid.empty": "Ancora nessun widget. Chiedi a Vesk di crearne uno in qualsiasi chat.",
  "widget.grid.group.chat": "Per chat",
  "widget.grid.group.none": "Tutti insieme",
  "widget.grid.group.pinned": "Prima quelli fissati",
  "widget.grid.group_action": "Raggruppa widget",
  "widget.grid.group_by": "Raggruppa",
  "widget.grid.loading": "Caricamento dei widget",
  "widget.grid.others": "Altri widget",
  "widget.grid.pinned_documents": "Documenti fissati",
  "widget.grid.sort.created": "Prima i più recenti",
  "widget.grid.sort.name": "Nome",
  "widget.grid.sort.updated": "Ultimo aggiornamento",
  "widget.grid.sort_action": "Ordina widget",
  "widget.grid.sort_by": "Ordina per",
  "widget.grid.title": "Widget",
  "widget.home.added": "Aggiunto alla Home",
  "widget.home.failed": "La Home non è stata aggiornata",
  "widget.home.removed": "Rimosso dalla Home",
};
