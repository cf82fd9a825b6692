/*
 * Names the data sources on the user's Mac in Korean, along with the permissions they need and the
 * state of location sharing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Quoted names such as ‘화면 기록’ refer to macOS permissions, so they should match what the system
 * shows. The screen message also asks for a restart, a step the other permission messages don't
 * mention.
 */
export const sources: TranslationOf<typeof english, "ko"> = {
  "desktop_sources.contacts.blocked": "연락처 접근 권한 필요",
  "desktop_sources.files.blocked": "파일 접근 권한 필요",
  "desktop_sources.files.name": "파일",
  "desktop_sources.messages.blocked": "‘전체 디스크 접근 권한’ 필요",
  "desktop_sources.notes.blocked": "‘메모’ 앱 ‘자동화’ 권한 필요",
  "desktop_sources.reminders.blocked": "미리 알림 접근 권한 필요",
  "desktop_sources.screen.blocked": "‘화면 기록’ 권한이 필요해요. 그런 다음 Vesk를 재시작해 주세요.",
  "desktop_sources.screen.name": "화면",
  "location.action.connect": "내 위치 공유",
  "location.action.disconnect": "내 위치 공유 중단",
  "location.status.blocked": "‘위치 서비스’ 필요",
  "location.status.failed": "위치를 공유하지 못했어요",
  "location.status.off": "지금 있는 곳을 Vesk에게 알려요",
  "location.status.sharing": "이 Mac에서 공유됨",
  "notes.title": "메모",
  "settings.sources.disconnect": "{name} 연결 해제",
  "settings.sources.more": "{name} 추가 동작",
};
