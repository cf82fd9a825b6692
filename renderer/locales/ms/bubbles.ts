/*
 * Supplies the Malay text around chat messages: delivery state, retry and edit actions, and who is
 * typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * The zero form of chat.typing.many leaves out the count, since nobody besides {name} remains to
 * mention. The count excludes the named person: Aina with a count of 2 gives "Aina dan 2 orang
 * lain sedang menaip", which means three people.
 */
export const bubbles: TranslationOf<typeof english, "ms"> = {
  "chat.message.action.retry": "Cuba lagi",
  "chat.message.action.take_back": "Edit",
  "chat.message.edited": "Diedit",
  "chat.message.failed": "Tidak sampai",
  "chat.message.receipt.read": "Dibaca",
  "chat.message.receipt.sent": "Dihantar",
  "chat.message.sending": "Menghantar…",
  "chat.message.waiting_for_network": "Menunggu rangkaian…",
  "chat.tool.activity.title.working": "Sedang bekerja",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name} sedang menaip", other: "{name} dan {count} orang lain sedang menaip" },
  "chat.typing.one": "{name} sedang menaip",
  "chat.typing.two": "{first} dan {second} sedang menaip",
  "chat.typing.unnamed": "Sedang menaip",
};
