import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "vi"> = {
  "members.action.message": "Nhắn tin",
  "members.leave.confirm_action": "Rời đi",
  "members.more_count": { zero: "{count} người nữa", other: "{count} người nữa" },
  "public_profile.edit": "Sửa",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Chia sẻ",
  "public_profile.share_text": "Trò chuyện với @{username} trên Vesk:",
  "thread_settings.details": "Chi tiết",
  "thread_settings.members": "Thành viên",
  "threads.home.suggestions.hide": "Ẩn gợi ý",
  "threads.home.suggestions.hide_one": "Ẩn {name}",
  "threads.home.suggestions.refresh": "Hiển thị người khác",
  "threads.home.suggestions.title": "Những người bạn có thể biết",
};
