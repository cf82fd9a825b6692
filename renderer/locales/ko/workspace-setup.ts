/*
 * Supplies the Korean text for creating a workspace and walking through its setup: name, email,
 * tools, defaults, people and a final summary. Each step has its own failure message, so the user
 * learns which part wasn't saved.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the key names can mislead: stop.cancel is the button that continues the
 * setup, and stop.confirm the one that ends it. Swapping their texts would reverse the choice. The
 * description says the workspace already exists, so ending the setup leaves it in place. ‘연결 서비스’
 * in email_detail repeats the connectors label, and the two should change together. For sharing,
 * minimal means nothing is shared by default and personalized means some data is.
 */
export const workspaceSetup: TranslationOf<typeof english, "ko"> = {
  "workspace.invitation.joined": "참여했어요",
  "workspace.invitation.open_failed": "워크스페이스를 열지 못했어요. 다시 시도해 주세요.",
  "workspace.new.create_failed":
    "워크스페이스가 만들어지지 않았어요. 이름, 이메일, 연결을 확인하고 다시 시도해 주세요.",
  "workspace.new.email_detail":
    "다른 주소를 선택하지 않으면 Vesk가 이 주소로 메일을 보내요. 이미 연결한 메일함이어도 되고, ‘연결 서비스’에서 더 추가할 수 있어요.",
  "workspace.new.email_title": "업무에 어떤 이메일을 쓰나요?",
  "workspace.new.name_placeholder": "회사 또는 팀",
  "workspace.new.name_title": "워크스페이스 이름을 지어 주세요",
  "workspace.new.picture_save_failed": "사진이 저장되지 않았어요. 다시 시도해 주세요.",
  "workspace.new.picture_unusable": "이 사진은 사용할 수 없어요. 다른 사진을 선택해 주세요.",
  "workspace.new.sender_unavailable": "워크스페이스는 준비됐지만 아직 기본 발신 주소를 정할 수 없어요.",
  "workspace.onboarding.tools.done": "워크스페이스 열기",
  "workspace.onboarding.tools.stay": "여기서 연결한 것은 {name} 안에만 있어요.",
  "workspace.onboarding.tools.title": "업무 도구를 연결하세요",
  "workspace.setup.cancel": "설정 취소",
  "workspace.setup.catalog.failed": "다른 연결 서비스를 불러오지 못했어요.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "연결 서비스",
  "workspace.setup.defaults_step.detail":
    "{name}의 새 채팅은 이 설정으로 시작해요. 각 채팅에서 누구나 바꿀 수 있어요.",
  "workspace.setup.defaults_step.save_failed": "설정이 저장되지 않았어요. 다시 시도해 주세요.",
  "workspace.setup.defaults_step.title": "채팅에서 Vesk가 무엇을 사용해도 될까요?",
  "workspace.setup.memory": "Vesk의 기억",
  "workspace.setup.memory.description":
    "Vesk가 모든 멤버를 위해 워크스페이스에 대해 기억하는 내용이에요. 내 개인 기억은 나만의 것으로 남아요.",
  "workspace.setup.models.coding": "코딩 모델",
  "workspace.setup.models.coding_detail": "코드 리뷰와 풀 리퀘스트용",
  "workspace.setup.people.detail": "사용자 이름으로 사람을 초대하거나 링크를 공유하세요.",
  "workspace.setup.resume.failed": "워크스페이스를 불러오지 못했어요. 다시 시도해 주세요.",
  "workspace.setup.review.connect": "마치고 계정 연결",
  "workspace.setup.review.minimal": "기본으로 아무것도 공유하지 않음",
  "workspace.setup.review.nobody": "아직 없음",
  "workspace.setup.review.none": "아직 없음",
  "workspace.setup.review.open": "워크스페이스 열기",
  "workspace.setup.review.people": "초대한 사람",
  "workspace.setup.review.personalized": "기본으로 일부를 공유함",
  "workspace.setup.review.preview": "선택한 도구",
  "workspace.setup.review.sharing": "개인 데이터",
  "workspace.setup.review.title": "{name} 검토",
  "workspace.setup.review.tools": "도구",
  "workspace.setup.review.tools_chosen": { zero: "{count}개 선택됨", other: "{count}개 선택됨" },
  "workspace.setup.stop.cancel": "계속 설정하기",
  "workspace.setup.stop.confirm": "설정 취소",
  "workspace.setup.stop.description":
    "{name} 워크스페이스는 이미 만들어졌어요. 나머지는 워크스페이스 설정에서 마칠 수 있어요.",
  "workspace.setup.stop.title": "{name} 설정을 취소할까요?",
  "workspace.setup.tools.enabled": "선택됨: {names}",
  "workspace.setup.vesk.title": "여기서 Vesk에게 무엇을 맡길까요?",
};
