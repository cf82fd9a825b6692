/*
 * Supplies the Bengali text for editing one's profile: photo, name, username and bio, plus their
 * validation messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The rules are stated as fixed text: names up to 50 characters, usernames of 4 to 30 English
 * letters, digits or underscores. A change in validation has to be repeated here.
 * "handle_invalid", "handle_reserved" and "handle_taken" are separate because the first calls for
 * a different format and the other two for a different name. At zero, "bio_remaining" says no
 * characters are left instead of printing 0.
 */
export const profile: TranslationOf<typeof english, "bn"> = {
  "account_invites.title": "বন্ধুদের আমন্ত্রণ জানান",
  "onboarding.avatar.error.load": "ওই ছবিটি খোলা যাচ্ছে না। অন্য একটি দিয়ে চেষ্টা করুন।",
  "onboarding.name.error.too_long": "নামটি বেশি লম্বা। সর্বোচ্চ ৫০টি অক্ষর ব্যবহার করুন।",
  "profile_qr.title": "আপনার কোড দেখান",
  "settings.profile.bio": "পরিচিতি",
  "settings.profile.bio_not_set": "নিজের সম্পর্কে কিছু বলুন",
  "settings.profile.bio_placeholder": "আপনার সম্পর্কে অন্যদের কী জানা উচিত?",
  "settings.profile.bio_remaining": {
    zero: "আর কোনো অক্ষর বাকি নেই",
    one: "আর {count}টি অক্ষর বাকি",
    other: "আর {count}টি অক্ষর বাকি",
  },
  "settings.profile.change_photo": "ছবি বদলান",
  "settings.profile.edit_bio": "আপনার পরিচিতি",
  "settings.profile.edit_handle": "আপনার ইউজারনেম",
  "settings.profile.edit_name": "আপনার নাম",
  "settings.profile.handle": "ইউজারনেম",
  "settings.profile.handle_available": "পাওয়া যাবে",
  "settings.profile.handle_invalid": "৪ থেকে ৩০টি ইংরেজি অক্ষর, সংখ্যা বা আন্ডারস্কোর ব্যবহার করুন।",
  "settings.profile.handle_placeholder": "ইউজারনেম",
  "settings.profile.handle_reserved": "এই ইউজারনেমটি সংরক্ষিত। অন্য একটি দিয়ে চেষ্টা করুন।",
  "settings.profile.handle_taken": "এই ইউজারনেমটি আর কেউ নিয়েছেন। অন্য একটি দিয়ে চেষ্টা করুন।",
  "settings.profile.name": "নাম",
  "settings.profile.name_not_set": "আপনার নাম যোগ করুন",
  "settings.profile.photo_save_failed_message": "আপনার ছবি সেভ হয়নি। আবার চেষ্টা করুন।",
  "settings.profile.photo_uploading": "আপনার ছবি সেভ হচ্ছে",
};
