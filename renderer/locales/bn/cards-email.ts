/*
 * Labels the Bengali cards for reviewing, approving and redrafting emails and messages before they
 * go out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * "edit_prompt" ends in a colon and a space so that the user's own words can follow it directly;
 * trimming it would glue them together. "retry_request" asks for a fresh draft and says not to
 * send it yet, which keeps the review step.
 */
export const cardsEmail: TranslationOf<typeof english, "bn"> = {
  "chat.email.approve": "অনুমোদন করুন",
  "chat.email.approved": "অনুমোদিত",
  "chat.email.draft": "ড্রাফ্ট",
  "chat.email.retry_request": "ওই ইমেলটি পাঠানো হয়নি। আমার দেখার জন্য এর একটা নতুন ড্রাফ্ট লিখে দাও, এখনই পাঠিয়ো না।",
  "chat.email.review": "দেখে নিন",
  "chat.email.review_requested": "নতুন ড্রাফ্ট চাওয়া হয়েছে",
  "chat.email.save_failed": "আপনার পরিবর্তনগুলি সেভ হয়নি।",
  "chat.email.title": "ইমেল",
  "chat.email.unavailable": "এই ইমেলটি পাওয়া যাচ্ছে না",
  "chat.email.writing": "ইমেল লেখা হচ্ছে",
  "chat.tool.messages.edit_prompt": "মেসেজটা এভাবে বদলে দাও: ",
  "chat.tool.messages.send_failed": "মেসেজটি পাঠানো হয়নি।",
  "chat.tool.messages.unavailable": "এই মেসেজটি পাওয়া যাচ্ছে না",
  "chat.tool.messages.writing": "মেসেজ লেখা হচ্ছে",
  "gmail.review.message": "মেসেজ",
  "gmail.review.original": "যার উত্তরে",
  "gmail.review.response": "আপনার উত্তর",
  "gmail.review.subject": "বিষয়",
};
