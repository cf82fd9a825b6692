/*
 * Simplified Chinese text for member lists, public profiles and suggested people.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * handle and share_text add the @ before {username}, so pass the bare name. share_text ends in a
 * colon, leading into whatever follows it.
 */
export const people: TranslationOf<typeof english, "zh-Hans"> = {
  "members.action.message": "发消息",
  "members.leave.confirm_action": "退出",
  "members.more_count": { zero: "还有 {count} 人", other: "还有 {count} 人" },
  "public_profile.edit": "编辑",
  "public_profile.handle": "@{username}",
  "public_profile.share": "分享",
  "public_profile.share_text": "在 Vesk 上和 @{username} 聊天：",
  "thread_settings.details": "详情",
  "thread_settings.members": "成员",
  "threads.home.suggestions.hide": "隐藏推荐",
  "threads.home.suggestions.hide_one": "隐藏 {name}",
  "threads.home.suggestions.refresh": "看看其他人",
  "threads.home.suggestions.title": "你可能认识的人",
};
