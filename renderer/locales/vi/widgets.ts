import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

export const widgets: TranslationOf<typeof english, "vi"> = {
  "ideas.explore.title": "Ý tưởng để khám phá",
  "topic_info.explore": "Khám phá",
  "widget.grid.empty":
    "Chưa có tiện ích nào. Hãy nhờ Vesk tạo một tiện ích trong bất kỳ cuộc trò chuyện nào.",
  "widget.grid.group.chat": "Theo cuộc trò chuyện",
  "widget.grid.group.none": "Để chung tất cả",
  "widget.grid.group.pinned": "Ưu tiên mục đã ghim",
  "widget.grid.group_action": "Gom nhóm tiện ích",
  "widget.grid.group_by": "Gom nhóm",
  "widget.grid.loading": "Đang tải tiện ích",
  "widget.grid.others": "Tiện ích khác",
  "widget.grid.pinned_documents": "Tài liệu đã ghim",
  "widget.grid.sort.created": "Mới nhất trước",
  "widget.grid.sort.name": "Tên",
  "widget.grid.sort.updated": "Lần cập nhật gần nhất",
  "widget.grid.sort_action": "Sắp xếp tiện ích",
  "widget.grid.sort_by": "Sắp xếp theo",
  "widget.grid.title": "Tiện ích",
  "widget.home.added": "Đã thêm vào Trang chủ",
  "widget.home.failed": "Trang chủ chưa được cập nhật",
  "widget.home.removed": "Đã gỡ khỏi Trang chủ",
};
