/*
 * Supplies the Korean wording for the app icon, chat list, message style, theme and time format
 * settings, checked against the English module's type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * compact and regular are labels without a subject of their own; the matching *_detail texts
 * explain them separately for the chat list and for messages. A change to either label must
 * therefore suit both settings. The hide_replies choices complete the setting's title, so 안 함
 * means replies are not collected separately.
 */
export const appearance: TranslationOf<typeof english, "ko"> = {
  "settings.app_icon.dark": "어둡게",
  "settings.app_icon.default": "기본",
  "settings.app_icon.footbridge": "구름다리",
  "settings.app_icon.haystacks": "건초더미",
  "settings.app_icon.inverted": "반전",
  "settings.app_icon.parliament": "국회의사당",
  "settings.app_icon.title": "앱 아이콘",
  "settings.app_icon.water_lilies": "수련",
  "settings.appearance.chat_list": "채팅 목록",
  "settings.appearance.chat_list.compact_detail": "한눈에 더 많은 채팅 보기",
  "settings.appearance.chat_list.regular_detail": "최근 메시지와 함께 보기",
  "settings.appearance.compact": "간단히",
  "settings.appearance.hide_replies": "채팅에서 답장 따로 모으기",
  "settings.appearance.hide_replies.always": "모든 채팅에서",
  "settings.appearance.hide_replies.groups": "그룹에서",
  "settings.appearance.hide_replies.never": "안 함",
  "settings.appearance.messages": "메시지",
  "settings.appearance.messages.compact_detail": "한쪽에 모인 단순한 줄",
  "settings.appearance.messages.regular_detail": "양쪽에 놓인 말풍선",
  "settings.appearance.regular": "기본",
  "settings.appearance.theme": "테마",
  "settings.appearance.time_format": "시간 형식",
  "settings.appearance.time_format.12_hour": "12시간제",
  "settings.appearance.time_format.24_hour": "24시간제",
};
