import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

export const workspaceSetup: TranslationOf<typeof english, "vi"> = {
  "workspace.invitation.joined": "Bạn đã tham gia",
  "workspace.invitation.open_failed": "Không thể mở không gian làm việc. Hãy thử lại.",
  "workspace.new.create_failed":
    "Không gian làm việc của bạn chưa được tạo. Hãy kiểm tra tên, email và kết nối của bạn rồi thử lại.",
  "workspace.new.email_detail":
    "Vesk gửi từ địa chỉ này trừ khi bạn chọn địa chỉ khác. Đó có thể là hộp thư bạn đã kết nối, và bạn có thể thêm hộp thư khác trong mục Kết nối.",
  "workspace.new.email_title": "Bạn dùng email nào cho công việc?",
  "workspace.new.name_placeholder": "Công ty hoặc nhóm của bạn",
  "workspace.new.name_title": "Đặt tên cho không gian làm việc",
  "workspace.new.picture_save_failed": "Ảnh chưa được lưu. Hãy thử lại.",
  "workspace.new.picture_unusable": "Không thể dùng ảnh này. Hãy chọn ảnh khác.",
  "workspace.new.sender_unavailable":
    "Không gian làm việc của bạn đã sẵn sàng nhưng chưa thể có địa chỉ gửi mặc định.",
  "workspace.onboarding.tools.done": "Mở không gian làm việc",
  "workspace.onboarding.tools.stay": "Những gì bạn kết nối ở đây chỉ nằm trong {name}.",
  "workspace.onboarding.tools.title": "Kết nối các công cụ làm việc của bạn",
  "workspace.setup.cancel": "Hủy thiết lập",
  "workspace.setup.catalog.failed": "Không thể tải thêm kết nối.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Kết nối",
  "workspace.setup.defaults_step.detail":
    "Các cuộc trò chuyện mới trong {name} bắt đầu với những cài đặt này. Mọi người có thể thay đổi trong từng cuộc trò chuyện.",
  "workspace.setup.defaults_step.save_failed": "Các cài đặt chưa được lưu. Hãy thử lại.",
  "workspace.setup.defaults_step.title": "Vesk có thể dùng gì trong các cuộc trò chuyện?",
  "workspace.setup.memory": "Bộ nhớ của Vesk",
  "workspace.setup.memory.description":
    "Những điều Vesk ghi nhớ về không gian làm việc, cho tất cả thành viên. Bộ nhớ cá nhân của bạn vẫn là của riêng bạn.",
  "workspace.setup.models.coding": "Mô hình lập trình",
  "workspace.setup.models.coding_detail": "Để đánh giá mã và tạo pull request",
  "workspace.setup.people.detail": "Mời mọi người bằng tên người dùng hoặc chia sẻ liên kết của bạn.",
  "workspace.setup.resume.failed": "Không thể tải không gian làm việc của bạn. Hãy thử lại.",
  "workspace.setup.review.connect": "Hoàn tất và kết nối tài khoản",
  "workspace.setup.review.minimal": "Mặc định không chia sẻ gì",
  "workspace.setup.review.nobody": "Chưa có ai",
  "workspace.setup.review.none": "Chưa có",
  "workspace.setup.review.open": "Mở không gian làm việc",
  "workspace.setup.review.people": "Những người đã mời",
  "workspace.setup.review.personalized": "Mặc định chia sẻ một phần",
  "workspace.setup.review.preview": "Công cụ đã chọn",
  "workspace.setup.review.sharing": "Dữ liệu cá nhân",
  "workspace.setup.review.title": "Xem lại {name}",
  "workspace.setup.review.tools": "Công cụ",
  "workspace.setup.review.tools_chosen": { zero: "Đã chọn {count}", other: "Đã chọn {count}" },
  "workspace.setup.stop.cancel": "Tiếp tục thiết lập",
  "workspace.setup.stop.confirm": "Hủy thiết lập",
  "workspace.setup.stop.description":
    "{name} đã được tạo. Bạn có thể hoàn tất thiết lập trong phần cài đặt của không gian làm việc này.",
  "workspace.setup.stop.title": "Hủy thiết lập {name}?",
  "workspace.setup.tools.enabled": "Đã chọn: {names}",
  "workspace.setup.vesk.title": "Vesk có thể làm gì ở đây?",
};
