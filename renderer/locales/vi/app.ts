/*
 * Gives the Vietnamese messages for the state of the app as a whole: connection banners, session
 * start and sign-out failures, forced updates, installation and the developer server setting.
 * Failures have their own keys because the advice differs with the cause.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Keep the promise in auth_failed and profile_failed that Vesk carries on once the network
 * returns, as it tells an offline user to wait. storage_failed instead asks the user to check free
 * space, and secure_storage_failed asks them to allow access. Reload and restart are different
 * actions with separate words, "Tải lại" and "Khởi động lại". The version slot receives the bare
 * number: "2.1" gives "phiên bản 2.1".
 */
export const app: TranslationOf<typeof english, "vi"> = {
  "app.banner.offline": "Bạn đang ngoại tuyến.",
  "app.banner.reload": "Tải lại",
  "app.banner.restart": "Khởi động lại",
  "app.banner.unreachable": "Hiện không thể kết nối với Vesk. Đang thử lại…",
  "app.banner.update": "Đã có phiên bản mới của Vesk.",
  "app.session.auth_failed":
    "Vesk không thể kiểm tra thông tin đăng nhập của bạn. Nếu bạn đang ngoại tuyến, Vesk sẽ tiếp tục ngay khi có mạng trở lại.",
  "app.session.loading": "Đang mở Vesk",
  "app.session.outdated": "Một phiên bản Vesk mới hơn đã dùng dữ liệu trên thiết bị này.",
  "app.session.profile_failed":
    "Vesk không thể tải tài khoản của bạn. Nếu bạn đang ngoại tuyến, Vesk sẽ tiếp tục ngay khi có mạng trở lại.",
  "app.session.reload": "Tải lại",
  "app.session.restart": "Khởi động lại Vesk",
  "app.session.secure_storage_failed":
    "Vesk không thể truy cập bộ nhớ bảo mật lưu thông tin đăng nhập của bạn. Hãy cho phép truy cập nếu máy tính hỏi.",
  "app.session.services_failed": "Vesk không thể hoàn tất khởi động.",
  "app.session.sign_out_failed": "Vesk không thể hoàn tất việc đăng xuất cho bạn.",
  "app.session.storage_failed":
    "Vesk không thể mở dữ liệu trên thiết bị này. Hãy kiểm tra xem còn dung lượng trống không rồi thử lại.",
  "app.session.teardown_failed": "Vesk không thể đóng phiên trước của bạn.",
  "app.session.unavailable": "Phiên bản Vesk này không hỗ trợ đăng nhập.",
  "app.update_required.action": "Cập nhật ngay",
  "app.update_required.desc":
    "Phiên bản Vesk này không còn được hỗ trợ. Hãy cập nhật để tiếp tục từ chỗ bạn đang dở.",
  "app.update_required.title": "Đến lúc cập nhật rồi",
  "install.done": "Đã cài đặt Vesk",
  "install.updated": "Vesk đã được cập nhật lên phiên bản {version}",
  "settings.developer.active": "Đang dùng {url}",
  "settings.developer.reset": "Đặt lại",
  "settings.developer.reset_failed": "Không thể đặt lại máy chủ. Hãy thử lại.",
  "settings.developer.restart": "Khởi động lại Vesk",
};
