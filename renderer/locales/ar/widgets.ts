/*
 * Holds the Arabic text for the widget grid, its grouping and sorting menus, and the results of
 * adding a widget to home or removing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Group and sort options are separate sets: chat, none and pinned group the grid, while created,
 * name and updated order it. The group.none text means "all together", so it reads as a choice and
 * not as an empty value.
 */
export const widgets: TranslationOf<typeof english, "ar"> = {
  "ideas.explore.title": "أفكار للاستكشاف",
  "topic_info.explore": "استكشاف",
  "widget.grid.empty": "لا أدوات مصغّرة بعد. اطلب من Vesk في أي محادثة أن يبني واحدة.",
  "widget.grid.group.chat": "حسب المحادثة",
  "widget.grid.group.none": "كلها معًا",
  "widget.grid.group.pinned": "المثبّتة أولًا",
  "widget.grid.group_action": "تجميع الأدوات المصغّرة",
  "widget.grid.group_by": "تجميع",
  "widget.grid.loading": "جارٍ تحميل الأدوات المصغّرة",
  "widget.grid.others": "أدوات مصغّرة أخرى",
  "widget.grid.pinned_documents": "المستندات المثبّتة",
  "widget.grid.sort.created": "الأحدث أولًا",
  "widget.grid.sort.name": "الاسم",
  "widget.grid.sort.updated": "آخر تحديث",
  "widget.grid.sort_action": "ترتيب الأدوات المصغّرة",
  "widget.grid.sort_by": "ترتيب حسب",
  "widget.grid.title": "الأدوات المصغّرة",
  "widget.home.added": "تمت الإضافة إلى الرئيسية",
  "widget.home.failed": "لم تُحدَّث الرئيسية",
  "widget.home.removed": "تمت الإزالة من الرئيسية",
};
