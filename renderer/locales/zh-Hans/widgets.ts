/*
 * Simplified Chinese text for the widget grid, its grouping and sorting menus, and home screen
 * changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * group_action and sort_action are phrased as commands, while group_by and sort_by are field
 * names, so similar English does not make them duplicates. group.none means everything together,
 * not an empty group.
 */
export const widgets: TranslationOf<typeof english, "zh-Hans"> = {
  "ideas.explore.title": "探索灵感",
  "topic_info.explore": "探索",
  "widget.grid.empty": "还没有小组件。在任意对话中让 Vesk 做一个吧。",
  "widget.grid.group.chat": "按对话",
  "widget.grid.group.none": "全部放在一起",
  "widget.grid.group.pinned": "置顶优先",
  "widget.grid.group_action": "将小组件分组",
  "widget.grid.group_by": "分组",
  "widget.grid.loading": "正在载入小组件",
  "widget.grid.others": "其他小组件",
  "widget.grid.pinned_documents": "置顶文档",
  "widget.grid.sort.created": "最新创建优先",
  "widget.grid.sort.name": "名称",
  "widget.grid.sort.updated": "最近更新",
  "widget.grid.sort_action": "将小组件排序",
  "widget.grid.sort_by": "排序方式",
  "widget.grid.title": "小组件",
  "widget.home.added": "已添加到主页",
  "widget.home.failed": "主页未更新",
  "widget.home.removed": "已从主页移除",
};
