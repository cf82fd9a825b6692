/*
 * Supplies the Indonesian wording for the widget grid, with its grouping and sorting menus, and
 * for pinning results on Home.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The sort labels created and updated name different orders, newest first and last updated, so
 * they must not share a text. The sort_action and group_action values are complete actions, while
 * sort_by ends in "menurut" and needs the chosen order after it, as in "Urutkan menurut" followed
 * by "Nama".
 */
export const widgets: TranslationOf<typeof english, "id"> = {
  "ideas.explore.title": "Ide untuk dijelajahi",
  "topic_info.explore": "Jelajahi",
  "widget.grid.empty": "Belum ada widget. Minta Vesk membuatnya di obrolan mana pun.",
  "widget.grid.group.chat": "Menurut obrolan",
  "widget.grid.group.none": "Semua jadi satu",
  "widget.grid.group.pinned": "Yang disematkan dulu",
  "widget.grid.group_action": "Kelompokkan widget",
  "widget.grid.group_by": "Kelompokkan",
  "widget.grid.loading": "Memuat widget",
  "widget.grid.others": "Widget lain",
  "widget.grid.pinned_documents": "Dokumen yang disematkan",
  "widget.grid.sort.created": "Terbaru dulu",
  "widget.grid.sort.name": "Nama",
  "widget.grid.sort.updated": "Terakhir diperbarui",
  "widget.grid.sort_action": "Urutkan widget",
  "widget.grid.sort_by": "Urutkan menurut",
  "widget.grid.title": "Widget",
  "widget.home.added": "Ditambahkan ke Beranda",
  "widget.home.failed": "Beranda tidak diperbarui",
  "widget.home.removed": "Dihapus dari Beranda",
};
