/*
 * Holds the Bengali texts for the widget grid, its grouping and sorting choices, and the results
 * of adding to or removing from Home.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Every value is a plain string, so a text that becomes counted in English stops compiling here
 * until it has `zero`, `one` and `other`. Grouping by `pinned` means pinned ones first, and
 * sorting by `created` means newest first.
 */
export const widgets: TranslationOf<typeof english, "bn"> = {
  "ideas.explore.title": "ঘুরে দেখার মতো আইডিয়া",
  "topic_info.explore": "ঘুরে দেখুন",
  "widget.grid.empty": "এখনও কোনো উইজেট নেই। যেকোনো চ্যাটে Vesk-কে একটি বানাতে বলুন।",
  "widget.grid.group.chat": "চ্যাট অনুযায়ী",
  "widget.grid.group.none": "সব একসঙ্গে",
  "widget.grid.group.pinned": "পিন করাগুলি আগে",
  "widget.grid.group_action": "উইজেট ভাগ করুন",
  "widget.grid.group_by": "ভাগ করুন",
  "widget.grid.loading": "উইজেট লোড হচ্ছে",
  "widget.grid.others": "অন্যান্য উইজেট",
  "widget.grid.pinned_documents": "পিন করা ডকুমেন্ট",
  "widget.grid.sort.created": "নতুনগুলি আগে",
  "widget.grid.sort.name": "নাম",
  "widget.grid.sort.updated": "শেষ আপডেট",
  "widget.grid.sort_action": "উইজেট সাজান",
  "widget.grid.sort_by": "সাজানোর ধরন",
  "widget.grid.title": "উইজেট",
  "widget.home.added": "হোমে যোগ হয়েছে",
  "widget.home.failed": "হোম আপডেট হয়নি",
  "widget.home.removed": "হোম থেকে সরানো হয়েছে",
};
