import type { Catalogue } from "@/renderer/locales/catalogue";

/** The pages that gather the apps and pins of many chats, and the ideas to explore. */
export const widgets = {
  "ideas.explore.title": "Ideas to explore",
  "topic_info.explore": "Explore",
  "widget.grid.empty": "No widgets yet. Ask Vesk in any chat to build one.",
  "widget.grid.group.chat": "By chat",
  "widget.grid.group.none": "All together",
  "widget.grid.group.pinned": "Pinned first",
  "widget.grid.group_action": "Group widgets",
  // A verb, over the ways to group widgets.
  "widget.grid.group_by": "Group",
  "widget.grid.loading": "Loading widgets",
  "widget.grid.others": "Other widgets",
  "widget.grid.pinned_documents": "Pinned documents",
  "widget.grid.sort.created": "Newest first",
  "widget.grid.sort.name": "Name",
  "widget.grid.sort.updated": "Last updated",
  "widget.grid.sort_action": "Sort widgets",
  "widget.grid.sort_by": "Sort by",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Added to Home",
  "widget.home.failed": "Home wasn’t updated",
  "widget.home.removed": "Removed from Home",
} as const satisfies Catalogue;
