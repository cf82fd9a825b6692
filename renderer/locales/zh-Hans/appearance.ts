import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "zh-Hans"> = {
  "settings.app_icon.dark": "深色",
  "settings.app_icon.default": "默认",
  "settings.app_icon.footbridge": "步行桥",
  "settings.app_icon.haystacks": "干草堆",
  "settings.app_icon.inverted": "反色",
  "settings.app_icon.parliament": "议会大厦",
  "settings.app_icon.title": "应用图标",
  "settings.app_icon.water_lilies": "睡莲",
  "settings.appearance.chat_list": "对话列表",
  "settings.appearance.chat_list.compact_detail": "一眼看到更多对话",
  "settings.appearance.chat_list.regular_detail": "显示最新消息",
  "settings.appearance.compact": "紧凑",
  "settings.appearance.hide_replies": "在对话中隐藏回复",
  "settings.appearance.hide_replies.always": "所有对话",
  "settings.appearance.hide_replies.groups": "仅群聊",
  "settings.appearance.hide_replies.never": "从不",
  "settings.appearance.messages": "消息",
  "settings.appearance.messages.compact_detail": "纯文本，排在同一侧",
  "settings.appearance.messages.regular_detail": "气泡，分列两侧",
  "settings.appearance.regular": "标准",
  "settings.appearance.theme": "主题",
  "settings.appearance.time_format": "时间格式",
  "settings.appearance.time_format.12_hour": "12 小时制",
  "settings.appearance.time_format.24_hour": "24 小时制",
};
