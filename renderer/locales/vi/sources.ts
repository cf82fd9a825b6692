import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

export const sources: TranslationOf<typeof english, "vi"> = {
  "desktop_sources.contacts.blocked": "Cần quyền truy cập danh bạ của bạn",
  "desktop_sources.files.blocked": "Cần quyền truy cập tệp của bạn",
  "desktop_sources.files.name": "Tệp",
  "desktop_sources.messages.blocked": "Cần Toàn quyền truy cập ổ đĩa",
  "desktop_sources.notes.blocked": "Cần quyền Tự động hóa cho Ghi chú",
  "desktop_sources.reminders.blocked": "Cần quyền truy cập lời nhắc của bạn",
  "desktop_sources.screen.blocked": "Cần quyền Ghi màn hình. Sau đó, hãy khởi động lại Vesk.",
  "desktop_sources.screen.name": "Màn hình",
  "location.action.connect": "Chia sẻ vị trí của bạn",
  "location.action.disconnect": "Dừng chia sẻ vị trí của bạn",
  "location.status.blocked": "Cần Dịch vụ định vị",
  "location.status.failed": "Không thể chia sẻ vị trí của bạn",
  "location.status.off": "Cho Vesk biết bạn đang ở đâu",
  "location.status.sharing": "Được chia sẻ từ máy Mac này",
  "notes.title": "Ghi chú",
  "settings.sources.disconnect": "Ngắt kết nối {name}",
  "settings.sources.more": "Thao tác khác cho {name}",
};
