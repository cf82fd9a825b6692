import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "ja"> = {
  "members.action.message": "メッセージ",
  "members.leave.confirm_action": "退出",
  "members.more_count": { zero: "ほか{count}人", other: "ほか{count}人" },
  "public_profile.edit": "編集",
  "public_profile.handle": "@{username}",
  "public_profile.share": "共有",
  "public_profile.share_text": "Veskで@{username}とチャットしましょう:",
  "thread_settings.details": "詳細",
  "thread_settings.members": "メンバー",
  "threads.home.suggestions.hide": "おすすめを非表示",
  "threads.home.suggestions.hide_one": "{name}さんを非表示",
  "threads.home.suggestions.refresh": "ほかの人を表示",
  "threads.home.suggestions.title": "知り合いかもしれない人",
};
