/*
 * Holds the Bengali text for member lists, public profiles and suggestions of people the user may
 * know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * Usernames get their @ from the text here, so they are passed without it. "share_text" ends in a
 * colon because something is meant to follow it, and "hide_one" joins its ending to {name} with a
 * hyphen.
 */
export const people: TranslationOf<typeof english, "bn"> = {
  "members.action.message": "মেসেজ করুন",
  "members.leave.confirm_action": "ছেড়ে যান",
  "members.more_count": { zero: "আরও {count} জন", one: "আরও {count} জন", other: "আরও {count} জন" },
  "public_profile.edit": "এডিট করুন",
  "public_profile.handle": "@{username}",
  "public_profile.share": "শেয়ার করুন",
  "public_profile.share_text": "Vesk-এ @{username}-এর সঙ্গে চ্যাট করুন:",
  "thread_settings.details": "বিবরণ",
  "thread_settings.members": "সদস্য",
  "threads.home.suggestions.hide": "পরামর্শ লুকান",
  "threads.home.suggestions.hide_one": "{name}-কে লুকান",
  "threads.home.suggestions.refresh": "অন্যদের দেখুন",
  "threads.home.suggestions.title": "যাঁদের হয়তো চেনেন",
};
