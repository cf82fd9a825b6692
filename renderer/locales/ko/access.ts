/*
 * Supplies the Korean wording for choosing what personal information Vesk may use in a chat. The
 * texts cover three layers: the overall level, single connections such as health or wallet, and
 * how much of Vesk's memory is open. The explanations spell out what a level includes, so they
 * have to change whenever its meaning does.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * "Private" has two opposite senses here. connections.private_explanation describes the narrowest
 * access, where only what is said in this chat is used; memory_chooser.private_* describes the
 * widest memory setting, which includes private details. In connections.count the Korean order
 * puts the total first: 2 enabled out of 5 reads "5개 중 2개 켜짐". custom and customized share one
 * text but are separate keys.
 */
export const access: TranslationOf<typeof english, "ko"> = {
  "chat_access.others": { zero: "다른 {count}명", other: "다른 {count}명" },
  "chat_access.set_connections": "Vesk가 사용할 수 있는 것 선택",
  "contacts.title": "연락처",
  "location.title": "위치",
  "photos.title": "사진",
  "screen_time.title": "스크린 타임",
  "thread_settings.access.chat_only": "채팅만",
  "thread_settings.access.connected": "전체",
  "thread_settings.access.connections.add_account": "다른 계정 추가",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk가 내 위치와, 기억하는 내용 중 공유해도 괜찮은 것을 사용해요.",
  "thread_settings.access.connections.connect_more": "더 연결하기",
  "thread_settings.access.connections.count": "{total}개 중 {enabled}개 켜짐",
  "thread_settings.access.connections.customized_explanation": "여기서 허용한 것만 Vesk가 사용해요.",
  "thread_settings.access.connections.description": "이 채팅에서 Vesk가 사용할 내 정보를 선택하세요.",
  "thread_settings.access.connections.full_explanation":
    "Vesk가 나에 대해 기억하는 모든 것, 내 위치, 연결된 서비스를 사용해요.",
  "thread_settings.access.connections.group_question":
    "‘{name}’에서 Vesk가 내 정보 중 무엇을 사용해도 될까요?",
  "thread_settings.access.connections.health_title": "건강",
  "thread_settings.access.connections.memory_description": "Vesk가 나에 대해 기억하는 내용이에요.",
  "thread_settings.access.connections.memory_title": "기억",
  "thread_settings.access.connections.people_question":
    "{names}도 있는 채팅에서 Vesk가 내 정보 중 무엇을 사용해도 될까요?",
  "thread_settings.access.connections.private_explanation": "Vesk가 이 채팅에서 오간 말만 사용해요.",
  "thread_settings.access.connections.title": "여기서 Vesk가 내 정보 중 무엇을 사용해도 될까요?",
  "thread_settings.access.connections.wallet_boundary": "암호와 카드 번호는 채팅에 절대 표시되지 않아요.",
  "thread_settings.access.connections.wallet_description":
    "이 채팅에서 Vesk가 사용할 수 있는 것을 선택하세요.",
  "thread_settings.access.connections.wallet_none": "없음",
  "thread_settings.access.custom": "직접 설정",
  "thread_settings.access.customized": "직접 설정",
  "thread_settings.access.memory_chooser.existing_access": "이전과 동일",
  "thread_settings.access.memory_chooser.off_description": "Vesk가 기억하는 내용을 전혀 사용하지 않아요.",
  "thread_settings.access.memory_chooser.off_title": "끔",
  "thread_settings.access.memory_chooser.private_description": "사적인 내용까지 모두 사용해요.",
  "thread_settings.access.memory_chooser.private_short_title": "전체",
  "thread_settings.access.memory_chooser.private_title": "개인 정보 전체",
  "thread_settings.access.memory_chooser.public_description": "누구나 알아도 괜찮은 내용이에요.",
  "thread_settings.access.memory_chooser.public_short_title": "공개",
  "thread_settings.access.memory_chooser.public_title": "공개 정보",
  "thread_settings.access.memory_chooser.warning_description":
    "여기 있는 모든 사람이 Vesk의 답을 읽을 수 있어요.",
  "thread_settings.access.personalized": "균형",
  "thread_settings.access.title": "Vesk가 사용할 정보",
};
