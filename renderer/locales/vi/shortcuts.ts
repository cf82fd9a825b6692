import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

export const shortcuts: TranslationOf<typeof english, "vi"> = {
  "settings.shortcuts.error.taken": "Một ứng dụng khác đang dùng {keys}. Hãy thử phím khác.",
  "settings.shortcuts.error.unsupported": "Không thể dùng {keys} trong mọi ứng dụng. Hãy thử phím khác.",
  "settings.shortcuts.group.sending": "Gửi tin",
  "settings.shortcuts.hint": "Chọn một phím tắt rồi nhấn phím mới, hoặc nhấn Backspace để gỡ phím tắt đó.",
  "settings.shortcuts.recording": "Nhấn phím…",
  "settings.shortcuts.reset": "Đặt lại về mặc định",
  "settings.shortcuts.reset_all": "Đặt lại tất cả phím tắt",
  "settings.shortcuts.reset_done": "Đã đặt lại phím tắt",
  "settings.shortcuts.send": "Gửi tin nhắn",
  "settings.shortcuts.send_option": "{send} để gửi, {line} để xuống dòng",
  "settings.shortcuts.unassigned": "Không có",
};
