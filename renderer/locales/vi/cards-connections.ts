/*
 * Vietnamese text for account connection cards: connecting, reconnecting, or asking Vesk to create
 * an account and following that request to its result.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * register_accessibility begins with the exact words of register_short, so a spoken command using
 * the short label still matches the longer name; change the two together. Texts with "mình" are in
 * the user's voice, while those with "bạn" address the user.
 */
export const cardsConnections: TranslationOf<typeof english, "vi"> = {
  "chat.tool.connect": "Kết nối",
  "chat.tool.connection.connected": "Đã kết nối {provider}",
  "chat.tool.connection.continue": "Tiếp tục",
  "chat.tool.connection.continue_request": "Mình đã kết nối {account}. Tiếp tục giúp mình nhé.",
  "chat.tool.connection.disconnected": "Đã ngắt kết nối {provider}",
  "chat.tool.connection.reconnect_accessibility": "Kết nối lại {provider}",
  "chat.tool.connection.reconnect_required": "Kết nối lại {account}",
  "chat.tool.connection.register_accessibility": "Tạo giúp mình: một tài khoản {provider}",
  "chat.tool.connection.register_message": "Tạo giúp mình một tài khoản {provider} nhé.",
  "chat.tool.connection.register_short": "Tạo giúp mình",
  "chat.tool.connection.registration_connected": "Tài khoản của bạn đã sẵn sàng",
  "chat.tool.connection.registration_failed": "Yêu cầu của bạn chưa gửi được. Hãy thử lại.",
  "chat.tool.connection.registration_pending": "Đang yêu cầu tài khoản…",
  "chat.tool.connection.registration_refused":
    "Vesk không thể tạo tài khoản. Bạn có thể kết nối tài khoản của mình.",
  "chat.tool.connection.registration_requested": "Vesk đang tạo tài khoản cho bạn",
  "chat.tool.connection.update_access": "Cập nhật quyền truy cập",
};
