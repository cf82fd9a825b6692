/*
 * Vietnamese text for reusable controls such as the emoji picker, photo editor, panels and
 * sortable lists, along with the prompt about discarding changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts narrate one drag by keyboard: picked_up, then moved, then dropped or
 * put_back. index is printed as given, so it must count from one: index 2 of total 5 reads "vị trí
 * 2 trên 5". Space and Escape stay in English as key names.
 */
export const controls: TranslationOf<typeof english, "vi"> = {
  "controls.command_list.results": "Kết quả",
  "controls.emoji.failed": "Không thể tải biểu tượng cảm xúc.",
  "controls.emoji.grid": "Biểu tượng cảm xúc",
  "controls.emoji.search": "Tìm biểu tượng cảm xúc",
  "controls.photo_editor.stage": "Vị trí ảnh. Di chuyển bằng các phím mũi tên.",
  "controls.photo_editor.zoom": "Thu phóng",
  "controls.ready_to_open": "Đã sẵn sàng. Nhấp để mở.",
  "controls.sidebar.resize": "Đổi kích thước thanh bên",
  "controls.sortable.dropped": "Đã thả {title} ở vị trí {index} trên {total}.",
  "controls.sortable.instructions":
    "Nhấn Space để di chuyển. Dùng các phím mũi tên để chọn vị trí, rồi nhấn Space để thả hoặc Escape để trả về chỗ cũ.",
  "controls.sortable.moved": "{title} đang ở vị trí {index} trên {total}.",
  "controls.sortable.picked_up": "Đã nhấc {title} lên.",
  "controls.sortable.put_back": "{title} đã trở về chỗ cũ.",
  "controls.toast.region": "Thông báo",
  "panel.collapse": "Thu gọn bảng",
  "panel.expand": "Mở rộng bảng",
  "panel.more_actions": "Thao tác khác",
  "panel.resize": "Đổi kích thước bảng",
  "settings.profile.edit_photo": "Sửa ảnh",
  "thread_settings.discard": "Bỏ thay đổi",
  "thread_settings.discard_message": "Các thay đổi của bạn chưa được lưu.",
  "thread_settings.discard_title": "Bỏ các thay đổi?",
  "thread_settings.keep_editing": "Tiếp tục sửa",
  "window.back_to_app": "Quay lại ứng dụng",
};
