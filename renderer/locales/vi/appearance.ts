/*
 * Vietnamese labels for the look of the app: icon choices, light or dark mode, list and message
 * density, separated replies and the clock format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys must stay flat strings. "settings.appearance.chat_list" has a text of its own and is also
 * the prefix of "settings.appearance.chat_list.compact_detail", so in a nested object it would
 * have to be a string and an object at once. The compact and regular labels name no setting, while
 * their details do, so the two labels have to suit both the chat list and the messages.
 */
export const appearance: TranslationOf<typeof english, "vi"> = {
  "settings.app_icon.dark": "Tối",
  "settings.app_icon.default": "Mặc định",
  "settings.app_icon.footbridge": "Cầu đi bộ",
  "settings.app_icon.haystacks": "Đống rơm",
  "settings.app_icon.inverted": "Đảo màu",
  "settings.app_icon.parliament": "Nghị viện",
  "settings.app_icon.title": "Biểu tượng ứng dụng",
  "settings.app_icon.water_lilies": "Hoa súng",
  "settings.appearance.chat_list": "Danh sách trò chuyện",
  "settings.appearance.chat_list.compact_detail": "Thấy nhiều cuộc trò chuyện hơn cùng lúc",
  "settings.appearance.chat_list.regular_detail": "Kèm tin nhắn mới nhất",
  "settings.appearance.compact": "Gọn",
  "settings.appearance.hide_replies": "Tách câu trả lời khỏi cuộc trò chuyện",
  "settings.appearance.hide_replies.always": "Trong mọi cuộc trò chuyện",
  "settings.appearance.hide_replies.groups": "Trong nhóm",
  "settings.appearance.hide_replies.never": "Không bao giờ",
  "settings.appearance.messages": "Tin nhắn",
  "settings.appearance.messages.compact_detail": "Dòng chữ đơn giản ở một bên",
  "settings.appearance.messages.regular_detail": "Bong bóng ở hai bên",
  "settings.appearance.regular": "Thường",
  "settings.appearance.theme": "Chế độ sáng tối",
  "settings.appearance.time_format": "Định dạng giờ",
  "settings.appearance.time_format.12_hour": "12 giờ",
  "settings.appearance.time_format.24_hour": "24 giờ",
};
