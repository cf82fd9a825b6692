/*
 * Holds the Arabic texts for polls, with their votes, privacy and closing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * The noun changes with the count: 2 gives "صوتان (2)", 5 gives "5 أصوات", 11 gives "11 صوتًا" and
 * 100 gives "100 صوت". One and two are said by the noun itself, so the digit follows in brackets.
 */
export const cardsPolls: TranslationOf<typeof english, "ar"> = {
  "chat.poll.actions": "إجراءات الاستطلاع",
  "chat.poll.close": "إغلاق الاستطلاع",
  "chat.poll.close_confirm": "إغلاقه للجميع",
  "chat.poll.created_by": "من {name}",
  "chat.poll.failure.closed": "أُغلق هذا الاستطلاع للتو.",
  "chat.poll.failure.generic": "لم ينجح ذلك. حاول مجددًا.",
  "chat.poll.option_votes": {
    zero: "{count} صوت",
    one: "صوت واحد ({count})",
    two: "صوتان ({count})",
    few: "{count} أصوات",
    many: "{count} صوتًا",
    other: "{count} صوت",
  },
  "chat.poll.privacy.anonymous": "التصويت سري",
  "chat.poll.privacy.public": "الأصوات ظاهرة",
  "chat.poll.retract_vote": "سحب الصوت",
  "chat.poll.someone": "شخص ما",
  "chat.poll.view_votes": "عرض الأصوات",
  "chat.poll.vote": "تصويت",
  "sharing.copy_public_link": "نسخ رابط عام",
};
