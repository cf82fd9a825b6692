/*
 * Supplies the Japanese wording for app banners, push notification texts, the sidebar and the
 * workspace switcher. The English module is imported as a type only, so it adds nothing at run
 * time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * Text in braces, such as {name}, is a slot matched by name and must stay untranslated. The two
 * reply messages differ in certainty: notifications.reply_failed says the reply was not sent,
 * push.reply.may_not_be_sent only that it may not have been.
 */
export const shell: TranslationOf<typeof english, "ja"> = {
  "app.banner.lost_work": "すべてが保存される前にVeskが終了しました。最後に行った操作を確認してください。",
  "app.banner.notifications": "通知をオンにすると、新着メッセージに気づけます。",
  "app.banner.notifications_denied": "パソコンの設定で、Veskの通知がオフになっています。",
  "app.banner.notifications_enable": "オンにする",
  "app.banner.notifications_error": "通知が許可されているか確認できませんでした。",
  "app.banner.notifications_missed": "通知がオフのため、見逃したメッセージがあります。",
  "app.banner.notifications_pending": "パソコンの応答を待っています…",
  "app.banner.outdated": "このデバイスのデータを、Veskの新しいバージョンが使っています。",
  "notifications.reply_failed": "返信は送信されませんでした",
  "public_profile.more": "その他",
  "push.reply.action": "返信",
  "push.reply.may_not_be_sent": "この返信は送信されていない可能性があります",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "サイドバーをたたむ",
  "sidebar.action.expand": "サイドバーを広げる",
  "workspace.invitation.notification": "Veskで招待に返事をしてください。",
  "workspace.invitation.notification_body": "Veskを開くと、誰からの招待か確認できます。",
  "workspace.invitation.notification_title": "ワークスペースへの招待が届いています",
  "workspace.invitation.title": "{name}への招待が届いています",
  "workspace.personal": "個人",
  "workspace.switcher.current": "ワークスペース: {name}",
  "workspace.switcher.title": "ワークスペース",
  "workspace.switcher.waiting": "ワークスペースに未読の更新があります",
};
