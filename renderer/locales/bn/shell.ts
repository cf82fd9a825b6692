/*
 * Supplies the Bengali texts around the chats: banners, notifications, the sidebar and workspace
 * switching or invitations. Keys come from the English set, and the compiler rejects a missing or
 * unknown one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * `notifications.reply_failed` states that the reply was not sent, while
 * `push.reply.may_not_be_sent` leaves the outcome open, so the two can't be swapped.
 * `push.summary.line` holds just placeholders and punctuation: title "Ana" and message "Hi" give
 * "Ana: Hi". The invitation's notification body names nobody and sends the user into Vesk to see
 * who invited them.
 */
export const shell: TranslationOf<typeof english, "bn"> = {
  "app.banner.lost_work": "সবকিছু সেভ হওয়ার আগেই Vesk বন্ধ হয়ে গেছে। শেষে কী করেছিলেন তা দেখে নিন।",
  "app.banner.notifications": "নতুন মেসেজের খবর পেতে নোটিফিকেশন চালু করুন।",
  "app.banner.notifications_denied": "আপনার কম্পিউটারের সেটিংসে Vesk-এর নোটিফিকেশন বন্ধ আছে।",
  "app.banner.notifications_enable": "চালু করুন",
  "app.banner.notifications_error": "Vesk-এর নোটিফিকেশন পাঠানোর অনুমতি আছে কি না, দেখা যায়নি।",
  "app.banner.notifications_missed": "নোটিফিকেশন বন্ধ থাকায় একটি মেসেজ আপনার চোখ এড়িয়ে গেছে।",
  "app.banner.notifications_pending": "আপনার কম্পিউটারের উত্তরের অপেক্ষা…",
  "app.banner.outdated": "Vesk-এর আরও নতুন একটি ভার্সন এই ডিভাইসের ডেটা ব্যবহার করছে।",
  "notifications.reply_failed": "আপনার উত্তর পাঠানো হয়নি",
  "public_profile.more": "আরও",
  "push.reply.action": "উত্তর দিন",
  "push.reply.may_not_be_sent": "এই উত্তরটি হয়তো পাঠানো হয়নি",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "সাইডবার গুটিয়ে নিন",
  "sidebar.action.expand": "সাইডবার বড় করুন",
  "workspace.invitation.notification": "Vesk-এ আমন্ত্রণটির উত্তর দিন।",
  "workspace.invitation.notification_body": "কে আমন্ত্রণ জানিয়েছেন দেখতে Vesk খুলুন।",
  "workspace.invitation.notification_title": "আপনি একটি ওয়ার্কস্পেসে আমন্ত্রণ পেয়েছেন",
  "workspace.invitation.title": "আপনি {name} ওয়ার্কস্পেসে আমন্ত্রণ পেয়েছেন",
  "workspace.personal": "ব্যক্তিগত",
  "workspace.switcher.current": "ওয়ার্কস্পেস: {name}",
  "workspace.switcher.title": "ওয়ার্কস্পেস",
  "workspace.switcher.waiting": "ওয়ার্কস্পেসে না-পড়া আপডেট আছে",
};
