/*
 * Provides the Bengali wording around message bubbles: delivery state, receipts, edit and retry
 * actions, and typing notices.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In "chat.typing.many", {count} is the number of people besides {name}: a count of 2 reads as the
 * named person and 2 more, three in total. The zero form drops the number, so nobody sees "and 0
 * more".
 */
export const bubbles: TranslationOf<typeof english, "bn"> = {
  "chat.message.action.retry": "আবার চেষ্টা করুন",
  "chat.message.action.take_back": "এডিট করুন",
  "chat.message.edited": "এডিট করা হয়েছে",
  "chat.message.failed": "পৌঁছায়নি",
  "chat.message.receipt.read": "পড়া হয়েছে",
  "chat.message.receipt.sent": "পাঠানো হয়েছে",
  "chat.message.sending": "পাঠানো হচ্ছে…",
  "chat.message.waiting_for_network": "নেটওয়ার্কের অপেক্ষা…",
  "chat.tool.activity.title.working": "কাজ চলছে",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} লিখছেন",
    one: "{name} ও আরও {count} জন লিখছেন",
    other: "{name} ও আরও {count} জন লিখছেন",
  },
  "chat.typing.one": "{name} লিখছেন",
  "chat.typing.two": "{first} ও {second} লিখছেন",
  "chat.typing.unnamed": "লেখা হচ্ছে",
};
