/*
 * Simplified Chinese text for the Mac data sources and location sharing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Each desktop blocked entry names the permission that source needs, such as full disk access for
 * messages or automation for notes, so they cannot share one string. The screen entry also asks
 * for a restart.
 */
export const sources: TranslationOf<typeof english, "zh-Hans"> = {
  "desktop_sources.contacts.blocked": "需要通讯录访问权限",
  "desktop_sources.files.blocked": "需要文件访问权限",
  "desktop_sources.files.name": "文件",
  "desktop_sources.messages.blocked": "需要完全磁盘访问权限",
  "desktop_sources.notes.blocked": "需要对“备忘录”的自动化权限",
  "desktop_sources.reminders.blocked": "需要提醒事项访问权限",
  "desktop_sources.screen.blocked": "需要屏幕录制权限。然后重新启动 Vesk。",
  "desktop_sources.screen.name": "屏幕",
  "location.action.connect": "共享你的位置",
  "location.action.disconnect": "停止共享你的位置",
  "location.status.blocked": "需要定位服务",
  "location.status.failed": "无法共享你的位置",
  "location.status.off": "告诉 Vesk 你在哪里",
  "location.status.sharing": "从这台 Mac 共享",
  "notes.title": "备忘录",
  "settings.sources.disconnect": "断开与“{name}”的连接",
  "settings.sources.more": "“{name}”的更多操作",
};
