import type { Catalogue } from "@/renderer/locales/catalogue";

/** The signed-in window: its sidebar, banners and account menu. */
export const shell = {
  "app.banner.lost_work": "Vesk closed before everything was saved. Check what you did last.",
  "app.banner.notifications": "Turn on notifications to hear of new messages.",
  "app.banner.notifications_denied": "Notifications for Vesk are off in your computer’s settings.",
  "app.banner.notifications_enable": "Turn on",
  "app.banner.notifications_error": "Vesk couldn’t check whether it’s allowed to notify you.",
  "app.banner.notifications_missed": "You missed a message because notifications are off.",
  "app.banner.notifications_pending": "Waiting for your computer’s answer…",
  "app.banner.outdated": "A newer version of Vesk is using the data on this device.",
  "notifications.reply_failed": "Your reply wasn’t sent",
  "public_profile.more": "More",
  // A verb.
  "push.reply.action": "Reply",
  "push.reply.may_not_be_sent": "This reply may not have been sent",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Collapse sidebar",
  "sidebar.action.expand": "Expand sidebar",
  "workspace.invitation.notification": "Answer the invitation in Vesk.",
  "workspace.invitation.notification_body": "Open Vesk to see who invites you.",
  "workspace.invitation.notification_title": "You’re invited to a workspace",
  "workspace.invitation.title": "You’re invited to {name}",
  "workspace.personal": "Personal",
  "workspace.switcher.current": "Workspaces: {name}",
  "workspace.switcher.title": "Workspaces",
  "workspace.switcher.waiting": "Unread workspace updates",
} as const satisfies Catalogue;
