/*
 * Gives the Traditional Chinese text for recording, resetting and rejecting keyboard shortcuts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * The send option fills `{send}` and `{line}` in one sentence, so a choice shows the sending key
 * together with the new-line key it goes with.
 */
export const shortcuts: TranslationOf<typeof english, "zh-Hant"> = {
  "settings.shortcuts.error.taken": "{keys} 已有其他 App 使用。請試試其他按鍵。",
  "settings.shortcuts.error.unsupported": "{keys} 無法在所有 App 中使用。請試試其他按鍵。",
  "settings.shortcuts.group.sending": "傳送",
  "settings.shortcuts.hint": "選擇一個快速鍵並按下新的按鍵，或按 Backspace 鍵移除。",
  "settings.shortcuts.recording": "請按下按鍵…",
  "settings.shortcuts.reset": "回復預設值",
  "settings.shortcuts.reset_all": "重設所有快速鍵",
  "settings.shortcuts.reset_done": "已重設快速鍵",
  "settings.shortcuts.send": "傳送訊息",
  "settings.shortcuts.send_option": "{send} 傳送，{line} 換行",
  "settings.shortcuts.unassigned": "無",
};
