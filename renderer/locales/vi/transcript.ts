import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

export const transcript: TranslationOf<typeof english, "vi"> = {
  "chat.history.failed": "Không thể tải tin nhắn. Hãy thử lại.",
  "chat.text.code": "Mã",
  "chat.text.done": "Đã xong: ",
  "chat.text.table": "Bảng",
  "chat.text.to_do": "Cần làm: ",
  "chat.transcript.announce.attachment": "{name} đã gửi một tệp đính kèm",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Tin nhắn",
  "chat.transcript.open_latest": "Đi đến tin nhắn mới nhất",
  "chat.transcript.scroll_to_newest": "Cuộn đến tin nhắn mới nhất",
  "chat.unsupported.title": "Không thể hiển thị tin nhắn này",
};
