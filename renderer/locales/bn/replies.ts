/*
 * Gives the Bengali texts for asking Vesk about a selected passage and for replies that fail to
 * load, under the English keys.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "bn"> = {
  "chat.message.selection.ask_placeholder": "এটি নিয়ে জিজ্ঞেস করুন…",
  "chat.message.selection.ask_vesk": "Vesk-কে জিজ্ঞেস করুন",
  "chat.message.selection.sent": "Vesk-এর সঙ্গে আপনার চ্যাটে পাঠানো হয়েছে",
  "chat.reply.chain.failed": "উত্তরগুলি লোড করা যায়নি।",
};
