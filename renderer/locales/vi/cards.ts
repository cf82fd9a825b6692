/*
 * Vietnamese text shared by several tool cards: requests put to other people, step counts and the
 * sending state.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * others and someone are lower-case so that they can fill the name slot in the middle of a
 * sentence: someone gives "Vesk đã đề nghị ai đó chia sẻ vị trí". send.unknown says the item may
 * have been sent, which keeps it apart from both sent and failed; a firmer wording could lead a
 * user to send twice.
 */
export const cards: TranslationOf<typeof english, "vi"> = {
  "chat.tool.apple_pass.count": { zero: "{count} thẻ", other: "{count} thẻ" },
  "chat.tool.asked.connect": "Vesk đã đề nghị {name} kết nối {title}",
  "chat.tool.asked.fill": "Vesk đã đề nghị {name} điền {title}",
  "chat.tool.asked.others": "một số người",
  "chat.tool.asked.share": "Vesk đã đề nghị {name} chia sẻ {source}",
  "chat.tool.asked.share_contacts": "Vesk đã đề nghị {name} chia sẻ danh bạ",
  "chat.tool.asked.share_location": "Vesk đã đề nghị {name} chia sẻ vị trí",
  "chat.tool.asked.share_memory": "Vesk đã đề nghị {name} chia sẻ những điều Vesk ghi nhớ về họ",
  "chat.tool.asked.share_wallet": "Vesk đã đề nghị {name} chia sẻ một mục trong két bảo mật",
  "chat.tool.asked.someone": "ai đó",
  "chat.tool.browser.earlier_steps": { zero: "{count} bước trước đó", other: "{count} bước trước đó" },
  "chat.tool.awaited": "{name} quyết định",
  "chat.tool.changed": "Nội dung này đã thay đổi kể từ khi bạn đọc. Hãy kiểm tra lại.",
  "chat.tool.chosen": "Lựa chọn của bạn",
  "chat.tool.send.failed": "Chưa gửi",
  "chat.tool.send.sending": "Đang gửi…",
  "chat.tool.send.sent": "Đã gửi",
  "chat.tool.send.unknown": "Có thể đã gửi",
  "chat.tool.steps_done": { zero: "Đã xong {count} bước", other: "Đã xong {count} bước" },
};
