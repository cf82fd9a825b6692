/*
 * Gives the Traditional Chinese text for member lists, public profiles and suggested people.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * `{username}` has to come without the @, which the text adds, or it would show twice. The share
 * text ends in a colon, so it expects something after it.
 */
export const people: TranslationOf<typeof english, "zh-Hant"> = {
  "members.action.message": "傳訊息",
  "members.leave.confirm_action": "離開",
  "members.more_count": { zero: "還有 {count} 人", other: "還有 {count} 人" },
  "public_profile.edit": "編輯",
  "public_profile.handle": "@{username}",
  "public_profile.share": "分享",
  "public_profile.share_text": "在 Vesk 上和 @{username} 聊天：",
  "thread_settings.details": "詳細資訊",
  "thread_settings.members": "成員",
  "threads.home.suggestions.hide": "隱藏建議",
  "threads.home.suggestions.hide_one": "隱藏 {name}",
  "threads.home.suggestions.refresh": "顯示其他人",
  "threads.home.suggestions.title": "你可能認識的人",
};
