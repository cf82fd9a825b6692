/*
 * Vietnamese text for the quick message window, from picking a destination chat to writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The keys slot takes the shortcut's display text. destination stands alone without a chat name,
 * so it must read well with nothing after it.
 */
export const capture: TranslationOf<typeof english, "vi"> = {
  "capture.archived": "Cuộc trò chuyện này đã được lưu trữ",
  "capture.destination": "Gửi đến",
  "capture.destination_named": "Gửi đến {chat}",
  "capture.label": "Tin nhắn nhanh",
  "capture.no_matches": "Không tìm thấy cuộc trò chuyện nào",
  "capture.open_vesk": "Mở Vesk",
  "capture.placeholder": "Viết gì đó hoặc nhấn {keys} để chọn cuộc trò chuyện",
  "capture.search": "Tìm cuộc trò chuyện",
  "capture.setup": "Hãy hoàn tất thiết lập Vesk để viết cho Vesk từ bất kỳ ứng dụng nào.",
};
