/*
 * Simplified Chinese text for recording, resetting and explaining keyboard shortcuts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * send_option takes two key names: Enter and Shift+Enter give Enter 发送，Shift+Enter 换行. Swapping
 * {send} and {line} would reverse the advice.
 */
export const shortcuts: TranslationOf<typeof english, "zh-Hans"> = {
  "settings.shortcuts.error.taken": "{keys} 已被其他应用使用。请换用其他按键。",
  "settings.shortcuts.error.unsupported": "{keys} 无法在所有应用中使用。请换用其他按键。",
  "settings.shortcuts.group.sending": "发送",
  "settings.shortcuts.hint": "选择一个快捷键并按下新的按键，或按退格键将其移除。",
  "settings.shortcuts.recording": "请按下按键…",
  "settings.shortcuts.reset": "还原为默认值",
  "settings.shortcuts.reset_all": "还原所有快捷键",
  "settings.shortcuts.reset_done": "快捷键已还原",
  "settings.shortcuts.send": "发送消息",
  "settings.shortcuts.send_option": "{send} 发送，{line} 换行",
  "settings.shortcuts.unassigned": "无",
};
