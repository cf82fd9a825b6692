/*
 * Supplies the Czech texts for the widget grid, for adding widgets to the home page and for two
 * labels about exploring. The table takes its type from the English one, which is imported as a
 * type only, so these imports load no English text at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Grouping and sorting choices are worded as answers to their labels: "Seskupit" goes with "Podle
 * chatu", "Seřadit podle" with "Název". Change a label and its choices together.
 */
export const widgets: TranslationOf<typeof english, "cs"> = {
  "ideas.explore.title": "Nápady k prozkoumání",
  "topic_info.explore": "Prozkoumat",
  "widget.grid.empty": "Zatím žádné widgety. Požádejte Vesk v kterémkoli chatu, ať nějaký vytvoří.",
  "widget.grid.group.chat": "Podle chatu",
  "widget.grid.group.none": "Všechny dohromady",
  "widget.grid.group.pinned": "Připnuté nahoře",
  "widget.grid.group_action": "Seskupit widgety",
  "widget.grid.group_by": "Seskupit",
  "widget.grid.loading": "Načítání widgetů",
  "widget.grid.others": "Ostatní widgety",
  "widget.grid.pinned_documents": "Připnuté dokumenty",
  "widget.grid.sort.created": "Od nejnovějších",
  "widget.grid.sort.name": "Název",
  "widget.grid.sort.updated": "Naposledy aktualizované",
  "widget.grid.sort_action": "Seřadit widgety",
  "widget.grid.sort_by": "Seřadit podle",
  "widget.grid.title": "Widgety",
  "widget.home.added": "Přidáno na domovskou stránku",
  "widget.home.failed": "Domovská stránka se neaktualizovala",
  "widget.home.removed": "Odebráno z domovské stránky",
};
