import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

export const widgets: TranslationOf<typeof english, "sv"> = {
  "ideas.explore.title": "Idéer att utforska",
  "topic_info.explore": "Utforska",
  "widget.grid.empty": "Inga widgetar än. Be Vesk i valfri chatt att bygga en.",
  "widget.grid.group.chat": "Efter chatt",
  "widget.grid.group.none": "Alla tillsammans",
  "widget.grid.group.pinned": "Fästa först",
  "widget.grid.group_action": "Gruppera widgetar",
  "widget.grid.group_by": "Gruppera",
  "widget.grid.loading": "Hämtar widgetar",
  "widget.grid.others": "Övriga widgetar",
  "widget.grid.pinned_documents": "Fästa dokument",
  "widget.grid.sort.created": "Nyast först",
  "widget.grid.sort.name": "Namn",
  "widget.grid.sort.updated": "Senast uppdaterad",
  "widget.grid.sort_action": "Sortera widgetar",
  "widget.grid.sort_by": "Sortera efter",
  "widget.grid.title": "Widgetar",
  "widget.home.added": "Tillagt i Hem",
  "widget.home.failed": "Det gick inte att uppdatera Hem",
  "widget.home.removed": "Borttaget från Hem",
};
