/*
 * Words the Bengali message composer: attachments and their limits, suggestions, dictation and the
 * reasons sending is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are typed into the sentences, not filled in: four attachments, 20 MB per file and 20
 * lakh (2,000,000) pasted characters. If the enforced limits change, this text must change too.
 * "suggestion_count" gives different instructions per form: one suggestion needs only Enter, while
 * several need the arrow keys first. With no zero form, a count of 0 would fall under "one" and
 * invite the user to insert nothing.
 */
export const composer: TranslationOf<typeof english, "bn"> = {
  "chat.attach.file_failed.title": "“{filename}” অ্যাটাচ করা যায়নি।",
  "chat.attach.limit.message": "একটি মেসেজে সর্বোচ্চ চারটি অ্যাটাচমেন্ট দেওয়া যায়।",
  "chat.attach.limit.title": "অ্যাটাচমেন্ট বেশি হয়ে গেছে।",
  "chat.attach.photo_failed.title": "ছবিটি অ্যাটাচ করা যায়নি।",
  "chat.attach.too_large": "একটি ফাইল সর্বোচ্চ ২০ MB হতে পারে।",
  "chat.attach.unsupported_image": "এই ধরনের ছবি অ্যাটাচ করা যায় না। JPEG বা PNG দিয়ে চেষ্টা করুন।",
  "chat.attach.waits": "ফাইলগুলি আপনার পরের মেসেজের সঙ্গে যাবে।",
  "chat.composer.editing.caption": "মেসেজ এডিট করা হচ্ছে",
  "chat.composer.emoji_shortcuts": "ইমোজি শর্টকাট",
  "chat.composer.field": "মেসেজ",
  "chat.composer.mentions": "সদস্য",
  "chat.composer.pasted_text.too_long": "পেস্ট করা লেখাটি বেশি লম্বা। সর্বোচ্চ সীমা ২০ লাখ অক্ষর।",
  "chat.composer.placeholder": "কিছু বলুন…",
  "chat.composer.recording": "রেকর্ড হচ্ছে",
  "chat.composer.reply_placeholder": "উত্তর লিখুন…",
  "chat.composer.send_blocked.failed": "একটি অ্যাটাচমেন্ট আপলোড হয়নি। পাঠাতে হলে সেটি আবার আপলোড করুন বা সরিয়ে দিন।",
  "chat.composer.send_blocked.uploading": "অ্যাটাচমেন্টগুলি আপলোড হলে পাঠাতে পারবেন।",
  "chat.composer.suggestion_count": {
    zero: "কোনো পরামর্শ নেই",
    one: "{count}টি পরামর্শ। বসাতে Enter চাপুন।",
    other: "{count}টি পরামর্শ। তীরচিহ্নের কী দিয়ে বেছে নিয়ে Enter চাপুন।",
  },
  "chat.composer.transcribing": "লেখায় রূপান্তর হচ্ছে",
  "chat.composer.voice.cancel": "ডিক্টেশন বাতিল করুন",
  "chat.composer.voice.microphone_off.message":
    "আপনার সিস্টেমের গোপনীয়তা সেটিংসে Vesk-কে মাইক ব্যবহারের অনুমতি দিন।",
  "chat.composer.voice.microphone_off.title": "মাইকের অ্যাক্সেস বন্ধ আছে",
  "chat.composer.voice.start": "মুখে বলে লিখুন",
  "chat.composer.voice.stop": "ডিক্টেশন থামান",
  "chat.composer.voice.transcribing": "লেখায় রূপান্তর হচ্ছে…",
};
