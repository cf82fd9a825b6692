/*
 * Words blocking, unblocking and reporting in Korean, with the confirmation, failure and follow-up
 * messages for those actions.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * The two suggestion titles contain 도 ("also"), so they make sense only as a follow-up to another
 * action, such as offering to report someone just blocked. The block message promises that neither
 * side can message the other and that a block can be lifted at any time; it has to change if that
 * behaviour does. {reason} sits in quotes after a colon, so any reason fits without a particle.
 */
export const moderation: TranslationOf<typeof english, "ko"> = {
  "moderation.action.report": "신고 보내기",
  "moderation.block.confirmation": "{name} 님을 차단할까요?",
  "moderation.block.failure": "차단하지 못했어요. 다시 시도해 주세요.",
  "moderation.block.message":
    "{name} 님과 서로 메시지를 보낼 수 없게 돼요. 차단은 언제든지 해제할 수 있어요.",
  "moderation.composer.blocked": "{name} 님을 차단했어요.",
  "moderation.composer.unavailable": "이 채팅에는 메시지를 쓸 수 없어요.",
  "moderation.details.title": "무슨 일이 있었나요?",
  "moderation.leave_suggestion.message": "앞으로 이 그룹의 메시지를 볼 수 없어요.",
  "moderation.leave_suggestion.title": "이 그룹에서도 나갈까요?",
  "moderation.report.confirmation": "선택한 사유: ‘{reason}’",
  "moderation.report.group_unavailable": "그 그룹은 더 이상 없어요.",
  "moderation.report.loading": "신고 사유 불러오는 중",
  "moderation.report.message_note": "신고를 검토하는 사람이 이 메시지를 보게 돼요.",
  "moderation.report.subject.group_chat": "이 그룹 신고",
  "moderation.report.subject.image": "이 이미지 신고",
  "moderation.report.subject.message": "이 메시지 신고",
  "moderation.report.subject.user": "이 사람 신고",
  "moderation.report.subject.video": "이 동영상 신고",
  "moderation.report.submit": "이 신고를 보낼까요?",
  "moderation.report_suggestion.message": "{name} 님이 해서는 안 될 일을 했다면 알려 주세요.",
  "moderation.report_suggestion.title": "{name} 님을 신고도 할까요?",
  "moderation.success.desc": "고마워요. 살펴볼게요.",
  "moderation.success.title": "신고 보냄",
  "moderation.unblock.failure": "차단을 해제하지 못했어요. 다시 시도해 주세요.",
  "moderation.unblock.success": "차단 해제됨",
  "public_profile.block": "차단",
  "public_profile.report": "신고",
  "public_profile.unblock": "차단 해제",
};
