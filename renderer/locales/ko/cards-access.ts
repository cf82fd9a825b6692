/*
 * Supplies the Korean wording for cards that ask to share accounts or to use a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution warns that holding the code may be enough to sign in, so it should keep its force.
 * An unknown sender has its own sentence instead of an empty {sender}. wallet_title belongs with
 * the wallet texts in the access module despite living here.
 */
export const cardsAccess: TranslationOf<typeof english, "ko"> = {
  "chat.tool.access.accounts_description": "Vesk가 이 채팅에서 사용할 수 있어요.",
  "chat.tool.access.choose_accounts": "계정 선택",
  "chat.tool.access.share": "공유",
  "chat.tool.access.shared": "{source} 공유됨",
  "chat.tool.access.status.declined": "거절했어요.",
  "chat.tool.access.status.expired": "만료된 요청이에요.",
  "chat.tool.access.status.waiting": "아직 Vesk에게 응답이 도착하지 않았어요.",
  "messages.code_review.caution":
    "이 코드를 가진 사람은 내 계정으로 로그인할 수 있을지도 몰라요. Vesk에게 직접 부탁한 경우에만 공유하세요.",
  "messages.code_review.failed": "응답이 전달되지 않았어요. 다시 시도해 주세요.",
  "messages.code_review.label": "인증 코드 승인",
  "messages.code_review.question": "Vesk가 이 코드를 {host}에 사용해도 될까요?",
  "messages.code_review.received": "{time}에 받음",
  "messages.code_review.sender": "보낸 사람: {sender}",
  "messages.code_review.unknown_sender": "알 수 없는 사람이 보냄",
  "messages.code_review.use": "코드 사용",
  "thread_settings.access.connections.wallet_title": "금고",
};
