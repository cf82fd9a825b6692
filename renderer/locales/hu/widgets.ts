/*
 * Holds the Hungarian text for the widget overview, with its grouping and sorting choices, and for
 * the results of adding a widget to the home page or removing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * `group_action` and `sort_action` name the whole operation, while `group_by` and `sort_by` are
 * short headings for the choices. "Elöl" in the pinned and newest options says what comes first,
 * so the order the grid applies has to agree with it.
 */
export const widgets: TranslationOf<typeof english, "hu"> = {
  "ideas.explore.title": "Felfedezésre váró ötletek",
  "topic_info.explore": "Felfedezés",
  "widget.grid.empty": "Még nincs widgeted. Kérd meg a Vesket bármelyik csevegésben, hogy készítsen egyet.",
  "widget.grid.group.chat": "Csevegésenként",
  "widget.grid.group.none": "Mind együtt",
  "widget.grid.group.pinned": "Kitűzöttek elöl",
  "widget.grid.group_action": "Widgetek csoportosítása",
  "widget.grid.group_by": "Csoportosítás",
  "widget.grid.loading": "Widgetek betöltése",
  "widget.grid.others": "Egyéb widgetek",
  "widget.grid.pinned_documents": "Kitűzött dokumentumok",
  "widget.grid.sort.created": "Legújabbak elöl",
  "widget.grid.sort.name": "Név",
  "widget.grid.sort.updated": "Legutóbbi frissítés",
  "widget.grid.sort_action": "Widgetek rendezése",
  "widget.grid.sort_by": "Rendezés",
  "widget.grid.title": "Widgetek",
  "widget.home.added": "Hozzáadva a kezdőlaphoz",
  "widget.home.failed": "Nem sikerült frissíteni a kezdőlapot",
  "widget.home.removed": "Eltávolítva a kezdőlapról",
};
