/*
 * Labels the widget grid in Korean, with its grouping and sorting choices and the results of
 * adding widgets to Home.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The group_action and sort_action texts name the whole action, whereas group_by and sort_by are
 * short headings for the choices. The three home entries report a finished or failed change, so
 * they suit the moment after the attempt.
 */
export const widgets: TranslationOf<typeof english, "ko"> = {
  "ideas.explore.title": "둘러볼 아이디어",
  "topic_info.explore": "둘러보기",
  "widget.grid.empty": "아직 위젯이 없어요. 아무 채팅에서나 Vesk에게 만들어 달라고 해 보세요.",
  "widget.grid.group.chat": "채팅별",
  "widget.grid.group.none": "모두 함께",
  "widget.grid.group.pinned": "고정된 항목 먼저",
  "widget.grid.group_action": "위젯 묶기",
  "widget.grid.group_by": "묶기",
  "widget.grid.loading": "위젯 불러오는 중",
  "widget.grid.others": "다른 위젯",
  "widget.grid.pinned_documents": "고정된 문서",
  "widget.grid.sort.created": "최신순",
  "widget.grid.sort.name": "이름",
  "widget.grid.sort.updated": "마지막 업데이트",
  "widget.grid.sort_action": "위젯 정렬",
  "widget.grid.sort_by": "정렬 기준",
  "widget.grid.title": "위젯",
  "widget.home.added": "홈에 추가됨",
  "widget.home.failed": "홈이 업데이트되지 않았어요",
  "widget.home.removed": "홈에서 제거됨",
};
