/*
 * Words poll cards in Hindi: voting, taking a vote back, seeing votes, closing the poll and
 * copying a public link.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * वोट does not change with number, so the three option_votes forms are equal: 1 and 5 give "1 वोट"
 * and "5 वोट".
 */
export const cardsPolls: TranslationOf<typeof english, "hi"> = {
  "chat.poll.actions": "पोल के विकल्प",
  "chat.poll.close": "पोल बंद करें",
  "chat.poll.close_confirm": "इसे सबके लिए बंद करें",
  "chat.poll.created_by": "{name} का पोल",
  "chat.poll.failure.closed": "यह पोल अभी-अभी बंद हुआ है।",
  "chat.poll.failure.generic": "यह नहीं हो सका। फिर से कोशिश करें।",
  "chat.poll.option_votes": { zero: "{count} वोट", one: "{count} वोट", other: "{count} वोट" },
  "chat.poll.privacy.anonymous": "गुमनाम",
  "chat.poll.privacy.public": "वोट सबको दिखते हैं",
  "chat.poll.retract_vote": "वोट वापस लें",
  "chat.poll.someone": "एक सदस्य",
  "chat.poll.view_votes": "वोट देखें",
  "chat.poll.vote": "वोट दें",
  "sharing.copy_public_link": "सार्वजनिक लिंक कॉपी करें",
};
