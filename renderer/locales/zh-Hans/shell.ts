/*
 * Simplified Chinese text for the app frame: banners, notifications, the sidebar and workspace
 * switching.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * reply_failed states that a reply was not sent, but may_not_be_sent leaves it open, so they are
 * not synonyms. notification_title invites without naming the workspace, whereas invitation.title
 * includes {name}. summary.line joins its parts with a full-width colon, as in 标题：内容.
 */
export const shell: TranslationOf<typeof english, "zh-Hans"> = {
  "app.banner.lost_work": "Vesk 在全部内容保存之前就关闭了。请检查你最后所做的操作。",
  "app.banner.notifications": "打开通知，及时收到新消息。",
  "app.banner.notifications_denied": "电脑的设置中已关闭 Vesk 的通知。",
  "app.banner.notifications_enable": "打开",
  "app.banner.notifications_error": "Vesk 无法检查自己是否有发送通知的权限。",
  "app.banner.notifications_missed": "通知已关闭，你错过了一条消息。",
  "app.banner.notifications_pending": "正在等待电脑的回应…",
  "app.banner.outdated": "较新版本的 Vesk 正在使用这台设备上的数据。",
  "notifications.reply_failed": "你的回复未发送",
  "public_profile.more": "更多",
  "push.reply.action": "回复",
  "push.reply.may_not_be_sent": "这条回复可能没有发出",
  "push.summary.line": "{title}：{message}",
  "sidebar.action.collapse": "收起边栏",
  "sidebar.action.expand": "展开边栏",
  "workspace.invitation.notification": "请在 Vesk 中回应邀请。",
  "workspace.invitation.notification_body": "打开 Vesk，看看是谁邀请了你。",
  "workspace.invitation.notification_title": "你受邀加入一个工作区",
  "workspace.invitation.title": "你受邀加入 {name}",
  "workspace.personal": "个人",
  "workspace.switcher.current": "工作区：{name}",
  "workspace.switcher.title": "工作区",
  "workspace.switcher.waiting": "工作区有未读动态",
};
