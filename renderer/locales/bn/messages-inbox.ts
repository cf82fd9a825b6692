/*
 * Words the Bengali inbox that shows conversations from the Messages app beside Vesk's own chats,
 * with its permission, setup and sending errors.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * "Messages" stays in Latin script as the app's name. "not_sent" invites a retry, but "unknown"
 * says the text may already have gone out and asks the user to clear the field and write it anew,
 * which guards against duplicates. The limit of 4,000 characters is written into "too_long" in
 * Bengali digits and has to follow the enforced one.
 */
export const messagesInbox: TranslationOf<typeof english, "bn"> = {
  "messages_inbox.automation": "Messages দিয়ে মেসেজ পাঠানোর অনুমতি Vesk-এর নেই। সিস্টেম সেটিংসে এটি বদলাতে পারেন।",
  "messages_inbox.connect": "এই চ্যাটগুলি দেখতে সেটিংসে গিয়ে Messages কানেক্ট করুন।",
  "messages_inbox.conversation": "Messages-এর কথোপকথন",
  "messages_inbox.draft_unavailable": "আপনি এখানে যা লিখেছিলেন তা খোলা যাচ্ছে না, তাই এই চ্যাটে লেখা বন্ধ আছে।",
  "messages_inbox.enable": "Messages ইনবক্স বন্ধ আছে। সেটিংসে গিয়ে এটি চালু করতে পারেন।",
  "messages_inbox.experiments": "পরীক্ষামূলক",
  "messages_inbox.flag.description": "আপনার SMS আপনার চ্যাটগুলির মধ্যে দেখা যায়।",
  "messages_inbox.flag.title": "Messages ইনবক্স",
  "messages_inbox.more_chats": "Messages থেকে আরও",
  "messages_inbox.new_chat": "নতুন SMS",
  "messages_inbox.not_sent": "Messages অ্যাপ এটি পাঠায়নি। আবার চেষ্টা করুন।",
  "messages_inbox.recipient": "ফোন নম্বর বা ইমেল",
  "messages_inbox.recipient_hint": "শুধু একজনের। বিদেশি নম্বরের সঙ্গে দেশের কোড দিতে হবে।",
  "messages_inbox.refresh_failed": "Messages অ্যাপের সাম্প্রতিক মেসেজগুলি লোড করা যায়নি।",
  "messages_inbox.title": "Messages",
  "messages_inbox.too_long": "লেখাটি বেশি লম্বা। সর্বোচ্চ ৪,০০০টি অক্ষর ব্যবহার করুন।",
  "messages_inbox.unknown": "এটি হয়তো আগেই পাঠানো হয়েছে। আবার পাঠাতে চাইলে লেখার জায়গা খালি করে নতুন করে লিখুন।",
  "sharing.next": "এগিয়ে যান",
};
