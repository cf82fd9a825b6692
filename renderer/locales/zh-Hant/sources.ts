/*
 * Words the Mac data sources that Vesk can use, and the permissions they need, in Traditional
 * Chinese.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Permission names in corner quotes, such as 「完全取用磁碟」 and 「定位服務」, have to match what macOS shows,
 * or the user can't find the setting. Screen recording also needs Vesk restarted afterwards, so
 * keep that second sentence.
 */
export const sources: TranslationOf<typeof english, "zh-Hant"> = {
  "desktop_sources.contacts.blocked": "需要取用聯絡人的權限",
  "desktop_sources.files.blocked": "需要取用檔案的權限",
  "desktop_sources.files.name": "檔案",
  "desktop_sources.messages.blocked": "需要「完全取用磁碟」權限",
  "desktop_sources.notes.blocked": "需要「備忘錄」的「自動化」權限",
  "desktop_sources.reminders.blocked": "需要取用提醒事項的權限",
  "desktop_sources.screen.blocked": "需要「螢幕錄製」權限。接著重新啟動 Vesk。",
  "desktop_sources.screen.name": "螢幕",
  "location.action.connect": "分享你的位置",
  "location.action.disconnect": "停止分享你的位置",
  "location.status.blocked": "需要「定位服務」",
  "location.status.failed": "無法分享你的位置",
  "location.status.off": "告訴 Vesk 你在哪裡",
  "location.status.sharing": "從這部 Mac 分享",
  "notes.title": "備忘錄",
  "settings.sources.disconnect": "中斷連接 {name}",
  "settings.sources.more": "{name} 的更多選項",
};
