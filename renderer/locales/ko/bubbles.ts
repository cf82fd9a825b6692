/*
 * Supplies the Korean wording for message delivery states, receipts and typing indicators.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} excludes the named person: a count of 2 reads "{name} 외 2명 입력 중",
 * three people in total. The zero form drops the number and names one person.
 */
export const bubbles: TranslationOf<typeof english, "ko"> = {
  "chat.message.action.retry": "다시 시도",
  "chat.message.action.take_back": "편집",
  "chat.message.edited": "편집됨",
  "chat.message.failed": "전송 안 됨",
  "chat.message.receipt.read": "읽음",
  "chat.message.receipt.sent": "보냄",
  "chat.message.sending": "보내는 중…",
  "chat.message.waiting_for_network": "네트워크 기다리는 중…",
  "chat.tool.activity.title.working": "작업 중",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name} 입력 중", other: "{name} 외 {count}명 입력 중" },
  "chat.typing.one": "{name} 입력 중",
  "chat.typing.two": "{first}, {second} 입력 중",
  "chat.typing.unnamed": "입력 중",
};
