/*
 * Holds the Arabic texts shared by tool cards, covering counted passes and steps, requests made to
 * other people and the state of sending.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * All six Arabic plural forms are listed even where they read alike. The nouns here end in ة,
 * which takes no extra letter in the `many` form, so `many` and `other` look the same: 12 gives
 * "تمت 12 خطوة" and 100 gives "تمت 100 خطوة", while 3 gives "تمت 3 خطوات". Contacts, location,
 * memory and wallet have whole sentences of their own instead of filling {source}, which leaves
 * each free in its grammar.
 */
export const cards: TranslationOf<typeof english, "ar"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} بطاقة",
    one: "بطاقة واحدة ({count})",
    two: "بطاقتان ({count})",
    few: "{count} بطاقات",
    many: "{count} بطاقة",
    other: "{count} بطاقة",
  },
  "chat.tool.asked.connect": "طلب Vesk من {name} ربط {title}",
  "chat.tool.asked.fill": "طلب Vesk من {name} تعبئة {title}",
  "chat.tool.asked.others": "بعض الأشخاص",
  "chat.tool.asked.share": "طلب Vesk من {name} مشاركة {source}",
  "chat.tool.asked.share_contacts": "طلب Vesk من {name} مشاركة جهات الاتصال",
  "chat.tool.asked.share_location": "طلب Vesk من {name} مشاركة الموقع",
  "chat.tool.asked.share_memory": "طلب Vesk من {name} مشاركة ما يتذكره Vesk من معلومات شخصية",
  "chat.tool.asked.share_wallet": "طلب Vesk من {name} مشاركة شيء من الخزنة",
  "chat.tool.asked.someone": "شخص ما",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} خطوة سابقة",
    one: "خطوة سابقة واحدة ({count})",
    two: "خطوتان سابقتان ({count})",
    few: "{count} خطوات سابقة",
    many: "{count} خطوة سابقة",
    other: "{count} خطوة سابقة",
  },
  "chat.tool.changed": "تغيّر هذا منذ أن قرأته. راجعه مرة أخرى.",
  "chat.tool.chosen": "اختيارك",
  "chat.tool.send.failed": "لم تُرسل",
  "chat.tool.send.sending": "جارٍ الإرسال…",
  "chat.tool.send.sent": "أُرسلت",
  "chat.tool.send.unknown": "ربما أُرسلت",
  "chat.tool.steps_done": {
    zero: "تمت {count} خطوة",
    one: "تمت خطوة واحدة ({count})",
    two: "تمت خطوتان ({count})",
    few: "تمت {count} خطوات",
    many: "تمت {count} خطوة",
    other: "تمت {count} خطوة",
  },
};
