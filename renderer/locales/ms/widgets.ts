/*
 * Holds the Malay text for the widget grid, its grouping and sorting choices, and the notices for
 * adding a widget to or removing it from the home page. It is plain data typed against the English
 * group.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Each grouping or sorting choice has its own key, apart from the label that introduces it. The
 * "none" grouping reads as everything together, so it names a real choice and not an empty state.
 */
export const widgets: TranslationOf<typeof english, "ms"> = {
  "ideas.explore.title": "Idea untuk diterokai",
  "topic_info.explore": "Terokai",
  "widget.grid.empty": "Belum ada widget. Minta Vesk membina satu dalam mana-mana sembang.",
  "widget.grid.group.chat": "Mengikut sembang",
  "widget.grid.group.none": "Semua bersama",
  "widget.grid.group.pinned": "Yang disematkan dahulu",
  "widget.grid.group_action": "Kumpulkan widget",
  "widget.grid.group_by": "Kumpulkan",
  "widget.grid.loading": "Memuatkan widget",
  "widget.grid.others": "Widget lain",
  "widget.grid.pinned_documents": "Dokumen yang disematkan",
  "widget.grid.sort.created": "Terbaharu dahulu",
  "widget.grid.sort.name": "Nama",
  "widget.grid.sort.updated": "Terakhir dikemas kini",
  "widget.grid.sort_action": "Isih widget",
  "widget.grid.sort_by": "Isih mengikut",
  "widget.grid.title": "Widget",
  "widget.home.added": "Ditambah ke Laman Utama",
  "widget.home.failed": "Tidak dapat mengemas kini Laman Utama",
  "widget.home.removed": "Dialih keluar dari Laman Utama",
};
