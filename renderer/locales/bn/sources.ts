/*
 * Covers, in Bengali, the desktop data Vesk can draw on, the system permission each blocked source
 * needs, and location sharing. The English set fixes which keys must be here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The `blocked` texts name different permissions, so one can't stand in for another. Screen
 * recording also asks for a restart of Vesk after the permission is given, a step the other
 * blocked texts don't have.
 */
export const sources: TranslationOf<typeof english, "bn"> = {
  "desktop_sources.contacts.blocked": "আপনার কন্ট্যাক্টের অ্যাক্সেস দরকার",
  "desktop_sources.files.blocked": "আপনার ফাইলের অ্যাক্সেস দরকার",
  "desktop_sources.files.name": "ফাইল",
  "desktop_sources.messages.blocked": "সম্পূর্ণ ডিস্ক অ্যাক্সেস দরকার",
  "desktop_sources.notes.blocked": "Notes-এর জন্য অটোমেশন দরকার",
  "desktop_sources.reminders.blocked": "আপনার রিমাইন্ডারের অ্যাক্সেস দরকার",
  "desktop_sources.screen.blocked": "স্ক্রিন রেকর্ডিং দরকার। তারপর Vesk রিস্টার্ট করুন।",
  "desktop_sources.screen.name": "স্ক্রিন",
  "location.action.connect": "আপনার লোকেশন শেয়ার করুন",
  "location.action.disconnect": "আপনার লোকেশন শেয়ার করা বন্ধ করুন",
  "location.status.blocked": "লোকেশন সার্ভিস দরকার",
  "location.status.failed": "আপনার লোকেশন শেয়ার করা যায়নি",
  "location.status.off": "আপনি কোথায় আছেন, তা Vesk-কে জানায়",
  "location.status.sharing": "এই Mac থেকে শেয়ার করা হচ্ছে",
  "notes.title": "নোট",
  "settings.sources.disconnect": "{name} ডিসকানেক্ট করুন",
  "settings.sources.more": "{name}: আরও বিকল্প",
};
