/*
 * Thai text for member lists, public profiles and suggested people.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * "share_text" ends in a colon without a space, so it expects something after it and whatever
 * joins the two must supply the gap. The handle entries add the @ themselves.
 */
export const people: TranslationOf<typeof english, "th"> = {
  "members.action.message": "ส่งข้อความ",
  "members.leave.confirm_action": "ออก",
  "members.more_count": { zero: "อีก {count} คน", other: "อีก {count} คน" },
  "public_profile.edit": "แก้ไข",
  "public_profile.handle": "@{username}",
  "public_profile.share": "แชร์",
  "public_profile.share_text": "แชทกับ @{username} บน Vesk:",
  "thread_settings.details": "รายละเอียด",
  "thread_settings.members": "สมาชิก",
  "threads.home.suggestions.hide": "ซ่อนคำแนะนำ",
  "threads.home.suggestions.hide_one": "ซ่อน {name}",
  "threads.home.suggestions.refresh": "แสดงคนอื่น",
  "threads.home.suggestions.title": "คนที่คุณอาจรู้จัก",
};
