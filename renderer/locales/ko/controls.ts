/*
 * Labels shared interface controls in Korean, including pickers, panels, the photo editor and
 * keyboard sorting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable sentences put {total} before {index}, the natural Korean order: title "A", index 2
 * and total 5 give "A: 5개 중 2번째 자리예요." Since 번째 makes an ordinal, the index has to count from 1.
 * The instructions name the space bar, arrow keys and Esc, so they must change along with those
 * key bindings.
 */
export const controls: TranslationOf<typeof english, "ko"> = {
  "controls.command_list.results": "결과",
  "controls.emoji.failed": "이모지를 불러오지 못했어요.",
  "controls.emoji.grid": "이모지",
  "controls.emoji.search": "이모지 검색",
  "controls.photo_editor.stage": "사진 위치. 화살표 키로 옮길 수 있어요.",
  "controls.photo_editor.zoom": "확대/축소",
  "controls.ready_to_open": "준비됐어요. 클릭하면 열려요.",
  "controls.sidebar.resize": "사이드바 크기 조절",
  "controls.sortable.dropped": "{title}: {total}개 중 {index}번째 자리에 놓았어요.",
  "controls.sortable.instructions":
    "스페이스바를 누르면 옮길 수 있어요. 화살표 키로 자리를 고른 다음 스페이스바를 눌러 놓거나, Esc 키를 눌러 되돌리세요.",
  "controls.sortable.moved": "{title}: {total}개 중 {index}번째 자리예요.",
  "controls.sortable.picked_up": "{title}: 집었어요.",
  "controls.sortable.put_back": "{title}: 제자리로 되돌렸어요.",
  "controls.toast.region": "알림",
  "panel.collapse": "패널 접기",
  "panel.expand": "패널 펼치기",
  "panel.more_actions": "추가 동작",
  "panel.resize": "패널 크기 조절",
  "settings.profile.edit_photo": "사진 편집",
  "thread_settings.discard": "버리기",
  "thread_settings.discard_message": "변경한 내용이 저장되지 않았어요.",
  "thread_settings.discard_title": "변경한 내용을 버릴까요?",
  "thread_settings.keep_editing": "계속 편집",
  "window.back_to_app": "앱으로 돌아가기",
};
