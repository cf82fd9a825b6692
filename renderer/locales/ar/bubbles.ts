/*
 * Holds the Arabic texts for message states, receipts and typing indicators.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In "chat.typing.many", {count} is the number of people besides {name}. One other person
 * therefore needs the dual verb, and two others already the plural. A count of 3 takes `few`, and
 * 11 takes `many`, where the noun turns singular.
 */
export const bubbles: TranslationOf<typeof english, "ar"> = {
  "chat.message.action.retry": "إعادة المحاولة",
  "chat.message.action.take_back": "تعديل",
  "chat.message.edited": "معدّلة",
  "chat.message.failed": "لم تُسلّم",
  "chat.message.receipt.read": "قُرئت",
  "chat.message.receipt.sent": "أُرسلت",
  "chat.message.sending": "جارٍ الإرسال…",
  "chat.message.waiting_for_network": "في انتظار الشبكة…",
  "chat.tool.activity.title.working": "يعمل",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} يكتب",
    one: "{name} وشخص آخر يكتبان",
    two: "{name} وشخصان آخران يكتبون",
    few: "{name} و{count} آخرون يكتبون",
    many: "{name} و{count} شخصًا آخر يكتبون",
    other: "{name} و{count} شخص آخر يكتبون",
  },
  "chat.typing.one": "{name} يكتب",
  "chat.typing.two": "{first} و{second} يكتبان",
  "chat.typing.unnamed": "يكتب",
};
