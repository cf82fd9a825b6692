/*
 * Covers in Korean what people see after following a link: chat invitations, profiles, and joining
 * a workspace with a work email and code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * For with_names_more, names "A, B" and count 2 give "A, B 님 외 2명과 함께", while the zero form drops
 * the "and others" part. The word 주소 after {email} carries the particle, so the sentence stays
 * right whatever the address ends in. Onboarding separates a wrong code (code.failed) from one
 * that could not be sent (code.send_failed), because the user's next step differs.
 */
export const links: TranslationOf<typeof english, "ko"> = {
  "invitation.action.close": "닫기",
  "invitation.member_count": { zero: "멤버 {count}명과 함께", other: "멤버 {count}명과 함께" },
  "invitation.title": "{title} 참여",
  "invitation.with_names": "{names} 님과 함께",
  "invitation.with_names_more": { zero: "{names} 님과 함께", other: "{names} 님 외 {count}명과 함께" },
  "links.app_unavailable": "이 앱은 내 채팅 어디에도 없어요",
  "public_profile.unavailable_message": "링크와 연결 상태를 확인하고 다시 시도해 주세요.",
  "public_profile.unavailable_title": "프로필을 열지 못했어요",
  "workspace.invitation.accept": "워크스페이스 참여",
  "workspace.invitation.ask_admin":
    "끝난 초대일 수 있어요. 다시 시도하거나 워크스페이스 관리자에게 새 초대를 부탁해 주세요.",
  "workspace.invitation.code": "코드",
  "workspace.invitation.failed": "코드를 보내지 못했어요. 다시 시도해 주세요.",
  "workspace.invitation.join_channels": "채팅 참여",
  "workspace.invitation.unavailable": "초대를 열지 못했어요",
  "workspace.join.close_failed": "페이지를 닫지 못했어요. 다시 시도해 주세요.",
  "workspace.join.failed": "제대로 되지 않았어요. 다시 시도해 주세요.",
  "workspace.join.request_sent": "요청 보냄",
  "workspace.join.title": "{name} 참여",
  "workspace.link.ask_to_join": "참여 요청",
  "workspace.link.open_failed": "워크스페이스를 열지 못했어요",
  "workspace.link.request_detail": "워크스페이스 관리자가 승인하면 바로 참여할 수 있어요.",
  "workspace.onboarding.code.failed": "코드가 맞지 않아요. 확인하고 다시 시도해 주세요.",
  "workspace.onboarding.code.hint": "{email} 주소로 코드를 보내 드릴게요.",
  "workspace.onboarding.code.send_failed": "코드를 보내지 못했어요. 다시 시도해 주세요.",
  "workspace.onboarding.email.label": "업무용 이메일",
  "workspace.onboarding.email.other": "다른 이메일",
  "workspace.onboarding.email.title": "{name}에서 쓸 이메일",
  "workspace.onboarding.email.verify_failed": "이메일을 인증하지 못했어요. 다시 시도해 주세요.",
};
