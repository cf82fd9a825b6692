/*
 * Supplies the Indonesian status, action and typing texts that go with chat messages, as plain
 * data whose braced names are filled in elsewhere.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In "chat.typing.many", {count} is the number of people besides {name}. A count of 2 means three
 * people typing, and the zero form drops the tail.
 */
export const bubbles: TranslationOf<typeof english, "id"> = {
  "chat.message.action.retry": "Coba lagi",
  "chat.message.action.take_back": "Edit",
  "chat.message.edited": "Diedit",
  "chat.message.failed": "Tidak terkirim",
  "chat.message.receipt.read": "Dibaca",
  "chat.message.receipt.sent": "Terkirim",
  "chat.message.sending": "Mengirim…",
  "chat.message.waiting_for_network": "Menunggu jaringan…",
  "chat.tool.activity.title.working": "Sedang bekerja",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name} sedang mengetik", other: "{name} dan {count} lainnya sedang mengetik" },
  "chat.typing.one": "{name} sedang mengetik",
  "chat.typing.two": "{first} dan {second} sedang mengetik",
  "chat.typing.unnamed": "Sedang mengetik",
};
