import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

export const shell: TranslationOf<typeof english, "vi"> = {
  "app.banner.lost_work": "Vesk đã đóng trước khi mọi thứ được lưu. Hãy kiểm tra việc bạn làm gần nhất.",
  "app.banner.notifications": "Bật thông báo để biết khi có tin nhắn mới.",
  "app.banner.notifications_denied": "Thông báo của Vesk đang tắt trong cài đặt máy tính.",
  "app.banner.notifications_enable": "Bật",
  "app.banner.notifications_error":
    "Vesk không thể kiểm tra xem mình có được phép gửi thông báo cho bạn không.",
  "app.banner.notifications_missed": "Bạn đã bỏ lỡ một tin nhắn vì thông báo đang tắt.",
  "app.banner.notifications_pending": "Đang chờ máy tính của bạn trả lời…",
  "app.banner.outdated": "Một phiên bản Vesk mới hơn đang dùng dữ liệu trên thiết bị này.",
  "notifications.reply_failed": "Câu trả lời của bạn chưa được gửi",
  "public_profile.more": "Xem thêm",
  "push.reply.action": "Trả lời",
  "push.reply.may_not_be_sent": "Có thể câu trả lời này chưa được gửi",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Thu gọn thanh bên",
  "sidebar.action.expand": "Mở rộng thanh bên",
  "workspace.invitation.notification": "Hãy trả lời lời mời trong Vesk.",
  "workspace.invitation.notification_body": "Mở Vesk để xem ai mời bạn.",
  "workspace.invitation.notification_title": "Bạn được mời vào một không gian làm việc",
  "workspace.invitation.title": "Bạn được mời vào {name}",
  "workspace.personal": "Cá nhân",
  "workspace.switcher.current": "Không gian làm việc: {name}",
  "workspace.switcher.title": "Không gian làm việc",
  "workspace.switcher.waiting": "Cập nhật chưa đọc của không gian làm việc",
};
