/*
 * Vietnamese text for cards that ask the user to share an account or approve the use of a
 * verification code, including the states of an unanswered, declined or expired request.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The last key shares its prefix with the settings texts in access.ts, so search by full key
 * rather than by file when changing wallet wording. The caution explains that whoever holds the
 * code can sign in as the user; keep that meaning intact.
 */
export const cardsAccess: TranslationOf<typeof english, "vi"> = {
  "chat.tool.access.accounts_description": "Vesk có thể dùng các tài khoản này trong cuộc trò chuyện này.",
  "chat.tool.access.choose_accounts": "Chọn tài khoản",
  "chat.tool.access.share": "Chia sẻ",
  "chat.tool.access.shared": "Đã chia sẻ {source}",
  "chat.tool.access.status.declined": "Bạn đã từ chối yêu cầu này.",
  "chat.tool.access.status.expired": "Yêu cầu này đã hết hạn.",
  "chat.tool.access.status.waiting": "Vesk chưa nhận được câu trả lời của bạn.",
  "messages.code_review.caution":
    "Người có mã này có thể đăng nhập với tư cách là bạn. Chỉ chia sẻ mã nếu bạn đã nhờ Vesk làm việc này.",
  "messages.code_review.failed": "Câu trả lời của bạn chưa gửi được. Hãy thử lại.",
  "messages.code_review.label": "Phê duyệt mã xác minh",
  "messages.code_review.question": "Vesk có thể dùng mã này cho {host} không?",
  "messages.code_review.received": "Nhận lúc: {time}",
  "messages.code_review.sender": "Từ {sender}",
  "messages.code_review.unknown_sender": "Từ người gửi không xác định",
  "messages.code_review.use": "Dùng mã",
  "thread_settings.access.connections.wallet_title": "Két bảo mật",
};
