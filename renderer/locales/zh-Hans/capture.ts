import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

export const capture: TranslationOf<typeof english, "zh-Hans"> = {
  "capture.archived": "这个对话已归档",
  "capture.destination": "发送到",
  "capture.destination_named": "发送到“{chat}”",
  "capture.label": "快速发消息",
  "capture.no_matches": "未找到对话",
  "capture.open_vesk": "打开 Vesk",
  "capture.placeholder": "写点什么，或按 {keys} 选择对话",
  "capture.search": "搜索对话",
  "capture.setup": "完成 Vesk 的设置后，你就可以在任意应用中给它发消息。",
};
