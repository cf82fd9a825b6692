/*
 * Vietnamese text for message bubbles, covering delivery state, edits and typing notices.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In typing.many, count is the number of people besides the named one. With An and 2 it reads "An
 * và 2 người khác đang nhập"; the zero form drops the count and gives "An đang nhập".
 */
export const bubbles: TranslationOf<typeof english, "vi"> = {
  "chat.message.action.retry": "Thử lại",
  "chat.message.action.take_back": "Sửa",
  "chat.message.edited": "Đã sửa",
  "chat.message.failed": "Chưa gửi được",
  "chat.message.receipt.read": "Đã đọc",
  "chat.message.receipt.sent": "Đã gửi",
  "chat.message.sending": "Đang gửi…",
  "chat.message.waiting_for_network": "Đang chờ mạng…",
  "chat.tool.activity.title.working": "Đang làm việc",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name} đang nhập", other: "{name} và {count} người khác đang nhập" },
  "chat.typing.one": "{name} đang nhập",
  "chat.typing.two": "{first} và {second} đang nhập",
  "chat.typing.unnamed": "Đang nhập",
};
