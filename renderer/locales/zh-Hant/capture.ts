/*
 * Holds the Traditional Chinese text of a quick-message box that picks a chat and sends to it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The destination has a form without `{chat}`, as the named one would end in a gap.
 */
export const capture: TranslationOf<typeof english, "zh-Hant"> = {
  "capture.archived": "這個對話已封存",
  "capture.destination": "傳送到",
  "capture.destination_named": "傳送到 {chat}",
  "capture.label": "快速傳訊息",
  "capture.no_matches": "找不到對話",
  "capture.open_vesk": "打開 Vesk",
  "capture.placeholder": "寫點什麼，或按 {keys} 選擇對話",
  "capture.search": "搜尋對話",
  "capture.setup": "完成 Vesk 的設定後，就能從任何 App 傳訊息給 Vesk。",
};
