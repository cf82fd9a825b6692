/*
 * Supplies the Turkish wording for the widget grid, its grouping and sorting menus, and the
 * messages after a change to the home page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Widgets are called "araç takımı" throughout, so a new entry should use that term too. Keys with
 * group name ways to divide the grid and keys with sort name ways to order it; "Ad" is the choice
 * to sort by name. The ending in _action marks the full phrase, as in "Araç takımlarını sırala",
 * and _by the shorter label.
 */
export const widgets: TranslationOf<typeof english, "tr"> = {
  "ideas.explore.title": "Keşfedilecek fikirler",
  "topic_info.explore": "Keşfet",
  "widget.grid.empty": "Henüz araç takımı yok. Herhangi bir sohbette Vesk’ten bir tane oluşturmasını iste.",
  "widget.grid.group.chat": "Sohbete göre",
  "widget.grid.group.none": "Hepsi bir arada",
  "widget.grid.group.pinned": "Önce sabitlenenler",
  "widget.grid.group_action": "Araç takımlarını grupla",
  "widget.grid.group_by": "Grupla",
  "widget.grid.loading": "Araç takımları yükleniyor",
  "widget.grid.others": "Diğer araç takımları",
  "widget.grid.pinned_documents": "Sabitlenen belgeler",
  "widget.grid.sort.created": "Önce en yeniler",
  "widget.grid.sort.name": "Ad",
  "widget.grid.sort.updated": "Son güncellenen",
  "widget.grid.sort_action": "Araç takımlarını sırala",
  "widget.grid.sort_by": "Sıralama ölçütü",
  "widget.grid.title": "Araç takımları",
  "widget.home.added": "Ana sayfaya eklendi",
  "widget.home.failed": "Ana sayfa güncellenmedi",
  "widget.home.removed": "Ana sayfadan kaldırıldı",
};
