/*
 * Holds the Korean text for the app's outer frame: banners, notifications, the sidebar and the
 * workspace switcher.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners describe separate states: not yet turned on, denied in the computer's
 * settings, waiting for the computer's answer, or impossible to check. Swapping them would send
 * the user to the wrong place. For replies, reply_failed is definite, while may_not_be_sent leaves
 * the outcome open.
 */
export const shell: TranslationOf<typeof english, "ko"> = {
  "app.banner.lost_work": "모든 내용이 저장되기 전에 Vesk가 종료됐어요. 마지막으로 한 작업을 확인해 주세요.",
  "app.banner.notifications": "새 메시지 소식을 받으려면 알림을 켜세요.",
  "app.banner.notifications_denied": "컴퓨터 설정에서 Vesk 알림이 꺼져 있어요.",
  "app.banner.notifications_enable": "켜기",
  "app.banner.notifications_error": "알림을 보낼 수 있는지 확인하지 못했어요.",
  "app.banner.notifications_missed": "알림이 꺼져 있어서 메시지를 놓쳤어요.",
  "app.banner.notifications_pending": "컴퓨터의 응답을 기다리는 중…",
  "app.banner.outdated": "더 새로운 버전의 Vesk가 이 기기의 데이터를 사용하고 있어요.",
  "notifications.reply_failed": "답장이 전송되지 않았어요",
  "public_profile.more": "더 보기",
  "push.reply.action": "답장",
  "push.reply.may_not_be_sent": "이 답장은 전송되지 않았을 수 있어요",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "사이드바 접기",
  "sidebar.action.expand": "사이드바 펼치기",
  "workspace.invitation.notification": "Vesk에서 초대에 답해 주세요.",
  "workspace.invitation.notification_body": "누가 초대했는지 Vesk를 열어 확인하세요.",
  "workspace.invitation.notification_title": "워크스페이스에 초대받았어요",
  "workspace.invitation.title": "{name}에 초대받았어요",
  "workspace.personal": "개인",
  "workspace.switcher.current": "워크스페이스: {name}",
  "workspace.switcher.title": "워크스페이스",
  "workspace.switcher.waiting": "읽지 않은 워크스페이스 소식",
};
