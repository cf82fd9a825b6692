/*
 * Holds Korean text for member lists, public profiles and suggestions of people to chat with.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * share_text ends in a colon with no space after it, so whatever is appended must bring its own
 * space or line break. The "@" is already in the text, so {username} is passed without it.
 */
export const people: TranslationOf<typeof english, "ko"> = {
  "members.action.message": "메시지 보내기",
  "members.leave.confirm_action": "나가기",
  "members.more_count": { zero: "{count}명 더", other: "{count}명 더" },
  "public_profile.edit": "편집",
  "public_profile.handle": "@{username}",
  "public_profile.share": "공유",
  "public_profile.share_text": "Vesk에서 @{username} 님과 채팅하기:",
  "thread_settings.details": "세부사항",
  "thread_settings.members": "멤버",
  "threads.home.suggestions.hide": "추천 가리기",
  "threads.home.suggestions.hide_one": "{name} 님 가리기",
  "threads.home.suggestions.refresh": "다른 사람 보기",
  "threads.home.suggestions.title": "알 수도 있는 사람",
};
