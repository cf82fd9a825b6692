import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

export const resources: TranslationOf<typeof english, "vi"> = {
  "connectors.picker.account": "Tài khoản",
  "drive.files.connect_first": "Để chọn tệp, hãy kết nối Google Drive trong cài đặt.",
  "drive.files.empty": "Không tìm thấy tệp nào.",
  "drive.files.error": "Không thể tải các tệp của bạn.",
  "drive.files.find": "Tìm",
  "drive.files.incomplete": "Google không tìm được ở mọi nơi nên có thể thiếu một số tệp.",
  "drive.files.limited": "Chỉ liệt kê những tệp mà tài khoản này chia sẻ với Vesk.",
  "drive.files.more": "Xem thêm",
  "drive.files.search": "Tìm trong các tệp của bạn",
  "drive.files.type": "Loại",
  "notion.pages.connect_first": "Để tìm trang, hãy kết nối Notion trong cài đặt.",
  "notion.pages.empty": "Không tìm thấy trang nào.",
  "notion.pages.error": "Không thể tải các trang của bạn.",
  "notion.pages.find": "Tìm",
  "notion.pages.search": "Tìm hoặc dán liên kết",
  "resources.viewer.connect_first": "Để đọc tài liệu này ở đây, hãy kết nối tài khoản chứa nó trong cài đặt.",
  "resources.viewer.error": "Không thể mở tài liệu này.",
  "resources.viewer.no_text": "Tài liệu này không có văn bản.",
  "resources.viewer.open": "Mở trong {provider}",
  "resources.viewer.partial": "Đây chỉ là phần đầu của tài liệu.",
};
