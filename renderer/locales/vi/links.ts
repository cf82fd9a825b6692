import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

export const links: TranslationOf<typeof english, "vi"> = {
  "invitation.action.close": "Đóng",
  "invitation.member_count": { zero: "Với {count} thành viên", other: "Với {count} thành viên" },
  "invitation.title": "Tham gia {title}",
  "invitation.with_names": "Với {names}",
  "invitation.with_names_more": { zero: "Với {names}", other: "Với {names} và {count} người khác" },
  "links.app_unavailable": "Ứng dụng này không có trong cuộc trò chuyện nào của bạn",
  "public_profile.unavailable_message": "Hãy kiểm tra liên kết và kết nối của bạn rồi thử lại.",
  "public_profile.unavailable_title": "Không thể mở hồ sơ này",
  "workspace.invitation.accept": "Tham gia không gian làm việc",
  "workspace.invitation.ask_admin":
    "Có thể lời mời đã hết hiệu lực. Hãy thử lại hoặc xin lời mời mới từ một quản trị viên của không gian làm việc.",
  "workspace.invitation.code": "Mã",
  "workspace.invitation.failed": "Không thể gửi mã. Hãy thử lại.",
  "workspace.invitation.join_channels": "Tham gia trò chuyện",
  "workspace.invitation.unavailable": "Không thể mở lời mời này",
  "workspace.join.close_failed": "Không thể đóng trang này. Hãy thử lại.",
  "workspace.join.failed": "Không thực hiện được. Hãy thử lại.",
  "workspace.join.request_sent": "Đã gửi yêu cầu",
  "workspace.join.title": "Tham gia {name}",
  "workspace.link.ask_to_join": "Xin tham gia",
  "workspace.link.open_failed": "Không thể mở không gian làm việc này",
  "workspace.link.request_detail":
    "Bạn sẽ vào được ngay khi một quản trị viên của không gian làm việc đồng ý.",
  "workspace.onboarding.code.failed": "Mã đó không dùng được. Hãy kiểm tra rồi thử lại.",
  "workspace.onboarding.code.hint": "Chúng tôi sẽ gửi một mã đến {email}.",
  "workspace.onboarding.code.send": "Gửi mã",
  "workspace.onboarding.code.send_failed": "Không thể gửi mã. Hãy thử lại.",
  "workspace.onboarding.email.label": "Email công việc",
  "workspace.onboarding.email.other": "Email khác",
  "workspace.onboarding.email.title": "Email của bạn cho {name}",
  "workspace.onboarding.email.verify_failed": "Không thể xác nhận email của bạn. Hãy thử lại.",
};
