import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

export const app: TranslationOf<typeof english, "zh-Hans"> = {
  "app.banner.offline": "你已离线。",
  "app.banner.reload": "重新载入",
  "app.banner.restart": "重新启动",
  "app.banner.unreachable": "暂时连不上 Vesk。正在重试…",
  "app.banner.update": "新版 Vesk 已准备就绪。",
  "app.session.auth_failed": "Vesk 无法确认你的登录状态。如果你处于离线状态，恢复联网后会自动继续。",
  "app.session.loading": "正在打开 Vesk",
  "app.session.outdated": "较新版本的 Vesk 已使用过这台设备上的数据。请重新载入以继续。",
  "app.session.profile_failed": "Vesk 无法载入你的账号。如果你处于离线状态，恢复联网后会自动继续。",
  "app.session.secure_storage_failed": "Vesk 无法访问保存登录状态的安全存储。如果电脑询问，请允许访问。",
  "app.session.services_failed": "Vesk 未能完成启动。",
  "app.session.sign_out_failed": "Vesk 未能完成退出登录。",
  "app.session.storage_failed": "Vesk 无法打开这台设备上的数据。请确认还有可用空间，然后重试。",
  "app.session.teardown_failed": "Vesk 无法关闭你上次的会话。",
  "app.session.unavailable": "这个版本的 Vesk 无法登录。",
  "app.update_required.action": "立即更新",
  "app.update_required.desc": "这个版本的 Vesk 已不再受支持。更新后即可接着使用。",
  "app.update_required.title": "该更新了",
  "install.done": "Vesk 已安装",
  "install.updated": "Vesk 已更新到版本 {version}",
  "settings.developer.active": "正在使用 {url}",
  "settings.developer.reset": "还原",
  "settings.developer.reset_failed": "无法还原服务器设置。请重试。",
  "settings.developer.restart": "重新启动 Vesk",
};
