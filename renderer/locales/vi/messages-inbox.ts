import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "vi"> = {
  "messages_inbox.automation":
    "Vesk không được phép gửi bằng Tin nhắn. Bạn có thể thay đổi trong Cài đặt hệ thống.",
  "messages_inbox.connect": "Hãy kết nối Tin nhắn trong cài đặt để xem các cuộc trò chuyện này.",
  "messages_inbox.conversation": "Cuộc trò chuyện trong Tin nhắn",
  "messages_inbox.draft_unavailable":
    "Không thể mở những gì bạn đã viết ở đây nên bạn chưa thể viết trong cuộc trò chuyện này.",
  "messages_inbox.enable": "Hộp thư Tin nhắn đang tắt. Bạn có thể bật trong cài đặt.",
  "messages_inbox.experiments": "Thử nghiệm",
  "messages_inbox.flag.description": "Tin nhắn văn bản của bạn hiện cùng các cuộc trò chuyện.",
  "messages_inbox.flag.title": "Hộp thư Tin nhắn",
  "messages_inbox.more_chats": "Thêm từ Tin nhắn",
  "messages_inbox.new_chat": "Tin nhắn văn bản mới",
  "messages_inbox.not_sent": "Ứng dụng Tin nhắn chưa gửi được tin này. Hãy thử lại.",
  "messages_inbox.recipient": "Số điện thoại hoặc email",
  "messages_inbox.recipient_hint": "Của một người. Số ở nước ngoài cần có mã quốc gia.",
  "messages_inbox.refresh_failed": "Không thể tải tin mới nhất từ ứng dụng Tin nhắn.",
  "messages_inbox.title": "Tin nhắn",
  "messages_inbox.too_long": "Nội dung quá dài. Hãy dùng tối đa 4.000 ký tự.",
  "messages_inbox.unknown":
    "Có thể tin này đã được gửi. Để gửi lại, hãy xóa nội dung trong ô soạn rồi viết lại.",
  "sharing.next": "Tiếp",
};
