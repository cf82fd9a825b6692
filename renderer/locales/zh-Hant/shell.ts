/*
 * Holds the Traditional Chinese text around the chats: banners, notifications, sidebar and
 * workspace switching.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners keep several states apart: not yet turned on, turned off in the
 * computer's settings, impossible to check, and waiting for the computer. A reply that failed and
 * one that may not have been sent are also worded differently, so the uncertain case doesn't claim
 * a failure.
 */
export const shell: TranslationOf<typeof english, "zh-Hant"> = {
  "app.banner.lost_work": "Vesk 在全部內容儲存之前就關閉了。請檢查你最後所做的操作。",
  "app.banner.notifications": "開啟通知，才會知道有新訊息。",
  "app.banner.notifications_denied": "Vesk 的通知在電腦的設定中已關閉。",
  "app.banner.notifications_enable": "開啟",
  "app.banner.notifications_error": "Vesk 無法確認是否可以通知你。",
  "app.banner.notifications_missed": "因為通知已關閉，你錯過了一則訊息。",
  "app.banner.notifications_pending": "正在等待你的電腦回應…",
  "app.banner.outdated": "較新版本的 Vesk 正在使用這部裝置上的資料。",
  "notifications.reply_failed": "你的回覆沒有傳送",
  "public_profile.more": "更多",
  "push.reply.action": "回覆",
  "push.reply.may_not_be_sent": "這則回覆可能沒有傳送",
  "push.summary.line": "{title}：{message}",
  "sidebar.action.collapse": "收合側邊欄",
  "sidebar.action.expand": "展開側邊欄",
  "workspace.invitation.notification": "在 Vesk 回覆這份邀請。",
  "workspace.invitation.notification_body": "打開 Vesk 看看是誰邀請你。",
  "workspace.invitation.notification_title": "有人邀請你加入工作空間",
  "workspace.invitation.title": "你受邀加入 {name}",
  "workspace.personal": "個人",
  "workspace.switcher.current": "工作空間：{name}",
  "workspace.switcher.title": "工作空間",
  "workspace.switcher.waiting": "未讀的工作空間動態",
};
