/*
 * Supplies the Korean wording for connecting an account or asking Vesk to create one, checked
 * against the English module's type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * registration_failed means the request never got through, so it suggests a retry;
 * registration_refused means Vesk could not create the account and offers connecting one's own.
 * register_accessibility begins with the exact text of register_short, so the spoken name contains
 * the visible one; change them together.
 */
export const cardsConnections: TranslationOf<typeof english, "ko"> = {
  "chat.tool.connect": "연결",
  "chat.tool.connection.connected": "{provider} 연결됨",
  "chat.tool.connection.continue": "계속",
  "chat.tool.connection.continue_request": "{account} 계정을 연결했어요. 계속해 주세요.",
  "chat.tool.connection.disconnected": "{provider} 연결이 해제됨",
  "chat.tool.connection.reconnect_accessibility": "{provider} 다시 연결",
  "chat.tool.connection.reconnect_required": "{account} 계정을 다시 연결해 주세요",
  "chat.tool.connection.register_accessibility": "대신 만들어 주세요: {provider} 계정",
  "chat.tool.connection.register_message": "{provider} 계정을 만들어 주세요.",
  "chat.tool.connection.register_short": "대신 만들어 주세요",
  "chat.tool.connection.registration_connected": "계정이 준비됐어요",
  "chat.tool.connection.registration_failed": "요청이 전달되지 않았어요. 다시 시도해 주세요.",
  "chat.tool.connection.registration_pending": "계정 요청 중…",
  "chat.tool.connection.registration_refused": "Vesk가 계정을 만들지 못했어요. 내 계정을 연결할 수 있어요.",
  "chat.tool.connection.registration_requested": "Vesk가 계정을 만들고 있어요",
  "chat.tool.connection.update_access": "권한 업데이트",
};
