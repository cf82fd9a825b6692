/*
 * Supplies the Japanese wording for the Mac data sources, location sharing and the source
 * settings, checked against the English module's type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Names in 「」 are macOS permission names as the system shows them in Japanese, so users can find
 * them there; a freer translation would break that match. The screen entry also asks for a restart
 * of Vesk after the permission is given.
 */
export const sources: TranslationOf<typeof english, "ja"> = {
  "desktop_sources.contacts.blocked": "連絡先へのアクセスが必要です",
  "desktop_sources.files.blocked": "ファイルへのアクセスが必要です",
  "desktop_sources.files.name": "ファイル",
  "desktop_sources.messages.blocked": "「フルディスクアクセス」が必要です",
  "desktop_sources.notes.blocked": "「メモ」の「オートメーション」が必要です",
  "desktop_sources.reminders.blocked": "リマインダーへのアクセスが必要です",
  "desktop_sources.screen.blocked": "「画面収録」が必要です。そのあと、Veskを再起動してください。",
  "desktop_sources.screen.name": "画面",
  "location.action.connect": "位置情報を共有",
  "location.action.disconnect": "位置情報の共有を停止",
  "location.status.blocked": "「位置情報サービス」が必要です",
  "location.status.failed": "位置情報を共有できませんでした",
  "location.status.off": "今いる場所をVeskに伝えます",
  "location.status.sharing": "このMacから共有中",
  "notes.title": "メモ",
  "settings.sources.disconnect": "{name}との接続を解除",
  "settings.sources.more": "{name}のその他の操作",
};
