/*
 * Gives the Hindi text for the widget grid, its grouping and sorting choices, and the notices
 * about adding widgets to home or removing them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Keys ending in _action are full commands that mention widgets, while the _by keys are short
 * labels for the choice itself. The created order reads as newest first, so it must stay paired
 * with a descending sort.
 */
export const widgets: TranslationOf<typeof english, "hi"> = {
  "ideas.explore.title": "आज़माने के लिए आइडिया",
  "topic_info.explore": "एक्सप्लोर करें",
  "widget.grid.empty": "अभी कोई विजेट नहीं। किसी भी चैट में Vesk से एक बनाने को कहें।",
  "widget.grid.group.chat": "चैट के अनुसार",
  "widget.grid.group.none": "सब एक साथ",
  "widget.grid.group.pinned": "पिन किए गए पहले",
  "widget.grid.group_action": "विजेट समूह में बाँटें",
  "widget.grid.group_by": "समूह में बाँटें",
  "widget.grid.loading": "विजेट लोड हो रहे हैं",
  "widget.grid.others": "अन्य विजेट",
  "widget.grid.pinned_documents": "पिन किए गए दस्तावेज़",
  "widget.grid.sort.created": "सबसे नए पहले",
  "widget.grid.sort.name": "नाम",
  "widget.grid.sort.updated": "आखिरी अपडेट",
  "widget.grid.sort_action": "विजेट क्रम में लगाएँ",
  "widget.grid.sort_by": "क्रम",
  "widget.grid.title": "विजेट",
  "widget.home.added": "होम में जोड़ा गया",
  "widget.home.failed": "होम अपडेट नहीं हुआ",
  "widget.home.removed": "होम से हटाया गया",
};
