/*
 * Words the Bengali cards that ask the user to share accounts with Vesk or to approve use of a
 * verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * "unknown_sender" is a whole phrase, "from an unknown sender". It stands in place of the "sender"
 * line and would read wrongly inside its {sender} slot. The caution explains that whoever holds
 * the code may be able to sign in as the user, so a rewording must keep that warning and its
 * condition.
 */
export const cardsAccess: TranslationOf<typeof english, "bn"> = {
  "chat.tool.access.accounts_description": "Vesk এই চ্যাটে এগুলি ব্যবহার করতে পারবে।",
  "chat.tool.access.choose_accounts": "অ্যাকাউন্ট বেছে নিন",
  "chat.tool.access.share": "শেয়ার করুন",
  "chat.tool.access.shared": "{source} শেয়ার করা হয়েছে",
  "chat.tool.access.status.declined": "আপনি এটি ফিরিয়ে দিয়েছেন।",
  "chat.tool.access.status.expired": "এই অনুরোধের মেয়াদ শেষ।",
  "chat.tool.access.status.waiting": "Vesk এখনও আপনার উত্তর পায়নি।",
  "messages.code_review.caution":
    "কোডটি যার কাছে থাকবে, সে হয়তো আপনার পরিচয়ে সাইন ইন করতে পারবে। আপনি নিজে Vesk-কে এই কাজটি করতে বলে থাকলে তবেই এটি শেয়ার করুন।",
  "messages.code_review.failed": "আপনার উত্তর পৌঁছায়নি। আবার চেষ্টা করুন।",
  "messages.code_review.label": "যাচাইকরণ কোডের অনুমোদন",
  "messages.code_review.question": "Vesk-কে {host} সাইটে এই কোড ব্যবহার করতে দেবেন?",
  "messages.code_review.received": "পাওয়া গেছে: {time}",
  "messages.code_review.sender": "প্রেরক: {sender}",
  "messages.code_review.unknown_sender": "অজানা প্রেরকের কাছ থেকে",
  "messages.code_review.use": "কোড ব্যবহার করুন",
  "thread_settings.access.connections.wallet_title": "ভল্ট",
};
