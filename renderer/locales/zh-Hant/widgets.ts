/*
 * Holds the Traditional Chinese text for the widget grid: grouping, sorting, its empty state, and
 * changes to home.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Group and sort entries are of two kinds, a heading or action and the choices that go with it.
 * The choices have to make sense alone, as 釘選的優先 does for pinned first.
 */
export const widgets: TranslationOf<typeof english, "zh-Hant"> = {
  "ideas.explore.title": "值得探索的點子",
  "topic_info.explore": "探索",
  "widget.grid.empty": "還沒有小工具。在任何對話中請 Vesk 做一個吧。",
  "widget.grid.group.chat": "依對話",
  "widget.grid.group.none": "全部放在一起",
  "widget.grid.group.pinned": "釘選的優先",
  "widget.grid.group_action": "將小工具分組",
  "widget.grid.group_by": "分組",
  "widget.grid.loading": "正在載入小工具",
  "widget.grid.others": "其他小工具",
  "widget.grid.pinned_documents": "釘選的文件",
  "widget.grid.sort.created": "最新的優先",
  "widget.grid.sort.name": "名稱",
  "widget.grid.sort.updated": "上次更新",
  "widget.grid.sort_action": "排序小工具",
  "widget.grid.sort_by": "排序方式",
  "widget.grid.title": "小工具",
  "widget.home.added": "已加到首頁",
  "widget.home.failed": "首頁沒有更新",
  "widget.home.removed": "已從首頁移除",
};
