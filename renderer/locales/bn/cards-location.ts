/*
 * Tells the user in Bengali how sharing contacts or location went, and where to allow access if it
 * is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The location error speaks of "this Mac", so it fits macOS only.
 */
export const cardsLocation: TranslationOf<typeof english, "bn"> = {
  "chat.tool.contacts.blocked": "সিস্টেম সেটিংসে Vesk-কে আপনার কন্ট্যাক্ট ব্যবহারের অনুমতি দিন।",
  "chat.tool.contacts.shared": "কন্ট্যাক্ট শেয়ার করা হয়েছে",
  "chat.tool.location.blocked": "সিস্টেম সেটিংসে Vesk-কে আপনার লোকেশন ব্যবহারের অনুমতি দিন।",
  "chat.tool.location.shared": "লোকেশন শেয়ার করা হয়েছে",
  "contacts.error.title": "আপনার কন্ট্যাক্ট শেয়ার করা যায়নি। আবার চেষ্টা করুন।",
  "location.error.unavailable": "এই Mac এখন কোথায় আছে, তা জানা যাচ্ছে না। আবার চেষ্টা করুন।",
};
