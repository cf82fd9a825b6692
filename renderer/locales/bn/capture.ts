/*
 * Gives the quick-message window its Bengali text, from choosing a destination chat to the notices
 * for archived chats and unfinished setup.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {keys} sits in the middle of the placeholder sentence because Bengali puts the verb last.
 */
export const capture: TranslationOf<typeof english, "bn"> = {
  "capture.archived": "এই চ্যাট আর্কাইভ করা আছে",
  "capture.destination": "যেখানে পাঠাবেন",
  "capture.destination_named": "{chat} চ্যাটে পাঠান",
  "capture.label": "দ্রুত মেসেজ",
  "capture.no_matches": "কোনো চ্যাট পাওয়া যায়নি",
  "capture.open_vesk": "Vesk খুলুন",
  "capture.placeholder": "কিছু লিখুন, অথবা চ্যাট বেছে নিতে {keys} চাপুন",
  "capture.search": "চ্যাট খুঁজুন",
  "capture.setup": "Vesk সেট আপ করা শেষ করুন, তারপর যেকোনো অ্যাপ থেকে তাকে লিখতে পারবেন।",
};
