import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

export const profile: TranslationOf<typeof english, "vi"> = {
  "account_invites.title": "Mời bạn bè",
  "onboarding.avatar.error.load": "Không thể mở ảnh đó. Hãy thử ảnh khác.",
  "onboarding.name.error.too_long": "Tên đó quá dài. Hãy dùng tối đa 50 ký tự.",
  "profile_qr.title": "Hiển thị mã của bạn",
  "settings.profile.bio": "Tiểu sử",
  "settings.profile.bio_not_set": "Nói đôi điều về bạn",
  "settings.profile.bio_placeholder": "Bạn muốn người khác biết gì về mình?",
  "settings.profile.bio_remaining": { zero: "Không còn ký tự nào", other: "Còn {count} ký tự" },
  "settings.profile.change_photo": "Đổi ảnh",
  "settings.profile.edit_bio": "Tiểu sử của bạn",
  "settings.profile.edit_handle": "Tên người dùng của bạn",
  "settings.profile.edit_name": "Tên của bạn",
  "settings.profile.handle": "Tên người dùng",
  "settings.profile.handle_available": "Dùng được",
  "settings.profile.handle_invalid": "Dùng 4 đến 30 chữ cái không dấu từ a đến z, chữ số và dấu gạch dưới.",
  "settings.profile.handle_placeholder": "ten_nguoi_dung",
  "settings.profile.handle_reserved": "Tên người dùng này đã được giữ riêng. Hãy thử tên khác.",
  "settings.profile.handle_taken": "Tên người dùng này đã được sử dụng. Hãy thử tên khác.",
  "settings.profile.name": "Tên",
  "settings.profile.name_not_set": "Thêm tên của bạn",
  "settings.profile.photo_save_failed_message": "Ảnh của bạn chưa được lưu. Hãy thử lại.",
  "settings.profile.photo_uploading": "Đang lưu ảnh của bạn",
};
