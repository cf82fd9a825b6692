/*
 * Supplies the Traditional Chinese text for suggested ideas and for links to ideas that can't be
 * opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea is a pair, a short label and a longer prompt, so change both together. The
 * prompts speak as the user and tell Vesk to ask a question first, because the label leaves the
 * details open.
 */
export const ideas: TranslationOf<typeof english, "zh-Hant"> = {
  "ideas.button": "點子",
  "ideas.default.answer.label": "把事情想清楚",
  "ideas.default.answer.prompt": "幫我把一件事想清楚。先問我是什麼事。",
  "ideas.default.gift.label": "找份禮物",
  "ideas.default.gift.prompt": "幫我找一份禮物。先問我要送給誰。",
  "ideas.default.learn.label": "學點新東西",
  "ideas.default.learn.prompt": "教我一點新東西。先問我對什麼好奇。",
  "ideas.default.meals.label": "規劃這週的晚餐",
  "ideas.default.meals.prompt": "規劃這週的晚餐。先問我們喜歡吃什麼。",
  "ideas.default.trip.label": "規劃旅行",
  "ideas.default.trip.prompt": "幫我規劃一趟旅行。先問我要去哪裡、什麼時候去。",
  "ideas.default.write.label": "一起寫點東西",
  "ideas.default.write.prompt": "幫我寫點東西。先問我要用在哪裡。",
  "ideas.dismiss": "在這個對話中隱藏點子",
  "ideas.loading": "正在想點子…",
  "ideas.refresh": "更多點子",
  "use_case.link.error_title": "無法打開這個點子。",
  "use_case.link.unavailable": "它可能已經無法使用。請再試一次，或用你自己的話問 Vesk。",
};
