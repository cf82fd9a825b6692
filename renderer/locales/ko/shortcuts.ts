/*
 * Supplies the Korean text for the keyboard shortcut settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * A fixed noun after each key placeholder carries the particle, so key names can vary freely. With
 * "Enter" and "Shift+Enter", send_option reads "Enter 키로 보내고 Shift+Enter 키로 줄 바꾸기".
 */
export const shortcuts: TranslationOf<typeof english, "ko"> = {
  "settings.shortcuts.error.taken": "다른 앱에서 {keys} 단축키를 쓰고 있어요. 다른 키로 시도해 주세요.",
  "settings.shortcuts.error.unsupported":
    "{keys} 단축키는 모든 앱에서 쓸 수는 없어요. 다른 키로 시도해 주세요.",
  "settings.shortcuts.group.sending": "보내기",
  "settings.shortcuts.hint": "단축키를 선택하고 새 키를 누르세요. Backspace 키를 누르면 제거돼요.",
  "settings.shortcuts.recording": "키를 누르세요…",
  "settings.shortcuts.reset": "기본값으로 재설정",
  "settings.shortcuts.reset_all": "모든 단축키 재설정",
  "settings.shortcuts.reset_done": "단축키 재설정됨",
  "settings.shortcuts.send": "메시지 보내기",
  "settings.shortcuts.send_option": "{send} 키로 보내고 {line} 키로 줄 바꾸기",
  "settings.shortcuts.unassigned": "없음",
};
