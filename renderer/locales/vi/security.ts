import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

export const security: TranslationOf<typeof english, "vi"> = {
  "account_security.confirm.message": "Thay đổi này ảnh hưởng đến cách bạn đăng nhập.",
  "account_security.error.confirmation_unavailable":
    "Cách đó không dùng được ở đây. Hãy xác nhận đó là bạn bằng cách khác.",
  "account_security.error.signed_out": "Bạn đã bị đăng xuất. Hãy đăng nhập lại để tiếp tục.",
  "account_security.needs_passkey":
    "Việc này cần có khóa truy cập trên thiết bị này. Nếu chưa có, hãy thêm một khóa.",
  "settings.backup_email.confirm.email": "Gửi mã đến {email}",
  "settings.backup_email.confirm.title": "Xác nhận đó là bạn",
  "settings.backup_email.confirm.unavailable":
    "Không có cách nào để xác nhận đó là bạn trên thiết bị này. Hãy thử lại trên một thiết bị khác mà bạn đang đăng nhập.",
  "settings.backup_email.error.code_expired": "Mã đó đã hết hạn. Hãy yêu cầu mã mới.",
  "settings.backup_email.error.invalid_email":
    "Có vẻ đó không phải là địa chỉ email. Hãy kiểm tra rồi thử lại.",
  "settings.backup_email.error.not_sent": "Không thể gửi mã. Hãy thử lại.",
  "settings.backup_email.error.too_many_attempts": "Mã sai quá nhiều lần. Hãy yêu cầu mã mới.",
  "wallet.import.chrome_direct": "Nhập mật khẩu từ Chrome",
  "wallet.import.chrome_permission":
    "Vesk đọc các mật khẩu mà Chrome lưu trên máy Mac này. Máy Mac sẽ hỏi bạn có cho phép không.",
  "wallet.lock.reason": "mở khóa két bảo mật của bạn",
};
