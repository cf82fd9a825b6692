/*
 * Traditional Chinese text for app startup, connection banners, required updates and the developer
 * server setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * offline blames the user's connection, while unreachable says the service cannot be reached and
 * is being retried. auth_failed and profile_failed promise to continue by themselves once the
 * connection returns, so that wording depends on automatic retry. banner.update offers a new
 * version, whereas update_required says the current one is no longer supported. {version} set to
 * 2.4 reads 已更新到 2.4 版.
 */
export const app: TranslationOf<typeof english, "zh-Hant"> = {
  "app.banner.offline": "你目前離線。",
  "app.banner.reload": "重新載入",
  "app.banner.restart": "重新啟動",
  "app.banner.unreachable": "目前連不上 Vesk。正在重試…",
  "app.banner.update": "新版 Vesk 已準備就緒。",
  "app.session.auth_failed": "Vesk 無法確認你的登入狀態。如果你離線了，恢復連線後就會自動繼續。",
  "app.session.loading": "正在打開 Vesk",
  "app.session.outdated": "較新版本的 Vesk 使用過這部裝置上的資料。請重新載入以繼續。",
  "app.session.profile_failed": "Vesk 無法載入你的帳號。如果你離線了，恢復連線後就會自動繼續。",
  "app.session.secure_storage_failed": "Vesk 無法取用保存登入資訊的安全儲存空間。如果電腦詢問，請允許取用。",
  "app.session.services_failed": "Vesk 無法完成啟動。",
  "app.session.sign_out_failed": "Vesk 無法完成登出。",
  "app.session.storage_failed": "Vesk 無法打開這部裝置上的資料。請確認還有可用空間，然後再試一次。",
  "app.session.teardown_failed": "Vesk 無法關閉你上次的工作階段。",
  "app.session.unavailable": "這個版本的 Vesk 無法登入。",
  "app.update_required.action": "立即更新",
  "app.update_required.desc": "這個版本的 Vesk 已不再支援。更新後就能從上次中斷的地方繼續。",
  "app.update_required.title": "該更新了",
  "install.done": "Vesk 已安裝",
  "install.updated": "Vesk 已更新到 {version} 版",
  "settings.developer.active": "正在使用 {url}",
  "settings.developer.reset": "重設",
  "settings.developer.reset_failed": "無法重設伺服器。請再試一次。",
  "settings.developer.restart": "重新啟動 Vesk",
};
