/*
 * Simplified Chinese text for suggested ideas, their refresh and dismiss controls, and failed idea
 * links.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea is a label and prompt pair that must stay on the same subject. The prompt is
 * in the user's voice and asks to be questioned first; trip, for instance, asks where and when.
 */
export const ideas: TranslationOf<typeof english, "zh-Hans"> = {
  "ideas.button": "灵感",
  "ideas.default.answer.label": "把一件事想清楚",
  "ideas.default.answer.prompt": "帮我把一件事想清楚。先问问我是什么事。",
  "ideas.default.gift.label": "挑一份礼物",
  "ideas.default.gift.prompt": "帮我挑一份礼物。先问问我是送给谁的。",
  "ideas.default.learn.label": "学点新东西",
  "ideas.default.learn.prompt": "教我点新东西。先问问我对什么感兴趣。",
  "ideas.default.meals.label": "安排这周的晚餐",
  "ideas.default.meals.prompt": "帮我安排这周的晚餐。先问问我们喜欢吃什么。",
  "ideas.default.trip.label": "计划一次旅行",
  "ideas.default.trip.prompt": "帮我计划一次旅行。先问问我去哪儿、什么时候去。",
  "ideas.default.write.label": "一起写点东西",
  "ideas.default.write.prompt": "帮我写点东西。先问问我要用来做什么。",
  "ideas.dismiss": "在这个对话中隐藏灵感",
  "ideas.loading": "正在寻找灵感…",
  "ideas.refresh": "更多灵感",
  "use_case.link.error_title": "无法打开这条灵感。",
  "use_case.link.unavailable": "它可能已不可用。请重试，或直接用自己的话问 Vesk。",
};
