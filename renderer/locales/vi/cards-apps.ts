/*
 * Vietnamese text for app-building cards and for starting from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request speaks as the user, with "mình" for I, unlike the explanation, which describes
 * Vesk. Title "Thực đơn" gives "Mình bắt đầu với “Thực đơn” nhé."
 */
export const cardsApps: TranslationOf<typeof english, "vi"> = {
  "chat.tool.activity.preparing_app": "Đang chuẩn bị ứng dụng",
  "chat.tool.app.build": "Do Vesk tạo",
  "chat.tool.app.edited": "Đã sửa",
  "chat.tool.app.edited_in": "Đã sửa trong {duration}",
  "create.template.explanation": "Vesk mở một cuộc trò chuyện mới cho việc này và thiết lập mọi thứ.",
  "create.template.preparing": "Đang thiết lập",
  "create.template.start": "Bắt đầu",
  "create.template.start_request": "Mình bắt đầu với “{title}” nhé.",
};
