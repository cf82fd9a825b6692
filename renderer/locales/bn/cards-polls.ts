/*
 * Offers the Bengali text for poll cards: voting, closing, privacy and failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "option_votes" keeps the number at zero, so an option without votes reads "0টি ভোট". The close
 * confirmation spells out that the poll closes for everyone, not just for the person pressing it.
 */
export const cardsPolls: TranslationOf<typeof english, "bn"> = {
  "chat.poll.actions": "পোলের মেনু",
  "chat.poll.close": "পোল বন্ধ করুন",
  "chat.poll.close_confirm": "সবার জন্য বন্ধ করুন",
  "chat.poll.created_by": "তৈরি করেছেন {name}",
  "chat.poll.failure.closed": "এই পোলটি এইমাত্র বন্ধ করা হয়েছে।",
  "chat.poll.failure.generic": "কাজটি হয়নি। আবার চেষ্টা করুন।",
  "chat.poll.option_votes": { zero: "{count}টি ভোট", one: "{count}টি ভোট", other: "{count}টি ভোট" },
  "chat.poll.privacy.anonymous": "বেনামি",
  "chat.poll.privacy.public": "ভোট সবাই দেখতে পান",
  "chat.poll.retract_vote": "ভোট ফিরিয়ে নিন",
  "chat.poll.someone": "কেউ একজন",
  "chat.poll.view_votes": "ভোট দেখুন",
  "chat.poll.vote": "ভোট দিন",
  "sharing.copy_public_link": "সবার জন্য লিঙ্ক কপি করুন",
};
