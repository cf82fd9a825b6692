/*
 * Gives the Bengali texts for the message history, its spoken-style announcements and the labels
 * for non-prose content.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * `chat.text.done` and `chat.text.to_do` end in a colon and a space. Trimming that space would
 * join the label to whatever is appended.
 */
export const transcript: TranslationOf<typeof english, "bn"> = {
  "chat.history.failed": "মেসেজ লোড করা যায়নি। আবার চেষ্টা করুন।",
  "chat.text.code": "কোড",
  "chat.text.done": "করা হয়েছে: ",
  "chat.text.table": "টেবিল",
  "chat.text.to_do": "করতে হবে: ",
  "chat.transcript.announce.attachment": "{name} একটি অ্যাটাচমেন্ট পাঠিয়েছেন",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "মেসেজ",
  "chat.transcript.open_latest": "সর্বশেষ মেসেজে যান",
  "chat.transcript.scroll_to_newest": "সবচেয়ে নতুন মেসেজে স্ক্রল করুন",
  "chat.unsupported.title": "এই মেসেজটি দেখানো যাচ্ছে না",
};
